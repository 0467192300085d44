import { department } from './kind.ts'

export const cameras = department(`
  カメラ | 相机摄影
  # フィルムカメラ | 胶片相机 | old
  Nikon FM2 シルバー 50mm付 機械式一眼レフ | 尼康 FM2 银色 附 50mm 镜头 机械胶片单反 | 42000 | cam_silver | 740
  Canon AE-1 Program + FD 50mm F1.4 | 佳能 AE-1 Program 附 FD 50mm F1.4 镜头 | 24800 | cam_zoom | 860 | powered
  OLYMPUS PEN EE-3 ハーフカメラ | 奥林巴斯 PEN EE-3 半格相机 | 12800 | cam_half | 360
  PENTAX SP F 黒 Super Takumar 55mm | 宾得 SP F 黑色 附 Super Takumar 55mm | 13500 | cam_black | 880
  CONTAX T2 チタンシルバー コンパクト | 康泰时 T2 钛银色 便携胶片机 | 128000 | cam_titan | 310 | powered
  FUJIFILM 写ルンです 27枚撮り フラッシュ付 | 富士 一次性相机 27张 带闪光灯 | 1980 | cam_once | 100 | -old unused
  MINOLTA X-700 MPS MD 50mm付き | 美能达 X-700 附 MD 50mm 镜头 | 16800 | cam_x700 | 720 | powered
  # デジタルカメラ | 数码相机 | powered
  RICOH GR III ハイエンドコンパクト | 理光 GR III 高端便携相机 | 118000 | digi_black | 260
  FUJIFILM X100V シルバー 23mm F2 | 富士 X100V 银色 23mm F2 | 198000 | cam_range | 480
  Canon IXY 200F CCD オールドコンデジ | 佳能 IXY 200F CCD 老数码 | 15800 | digi_red | 140 | old
  SONY Cyber-shot DSC-W830 ピンク | 索尼 Cyber-shot DSC-W830 粉色 | 13800 | digi_pink | 130
  Nikon Z fc ブラウン | 尼康 Z fc 棕色 | 112000 | cam_brown | 590
  CASIO EXILIM EX-ZR1000 自撮り | 卡西欧 EXILIM EX-ZR1000 自拍神器 | 17800 | digi_white | 250 | old
  # レンズ | 镜头
  Carl Zeiss Planar T* 50mm F1.4 | 蔡司 Planar T* 50mm F1.4 | 42000 | lens50 | 340 | old
  Nikon Ai-s 35mm F2 単焦点 | 尼康 Ai-s 35mm F2 定焦镜头 | 21800 | lens35 | 280 | old
  SIGMA 30mm F1.4 DC DN ソニーE | 适马 30mm F1.4 DC DN 索尼E卡口 | 29800 | lens30 | 260
  Canon EF 85mm F1.8 USM ポートレート | 佳能 EF 85mm F1.8 USM 人像镜头 | 31500 | lens85 | 430
  TAMRON 28-75mm F2.8 G2 Eマウント | 腾龙 28-75mm F2.8 G2 E卡口 | 84800 | lenszoom | 550
  # ビデオカメラ | 摄像机 | old powered
  SONY Handycam DCR-TRV20 miniDV | 索尼 Handycam DCR-TRV20 miniDV | 18800 | handycam | 720
  Canon 814 AUTO ZOOM 8ミリカメラ | 佳能 814 8毫米胶片摄影机 | 14500 | cine8 | 1300
  Panasonic 8mm 映写機 | 松下 8毫米放映机 | 22000 | filmprojector | 5200
  Victor GR-DVL7 デジタルビデオ | 胜利 GR-DVL7 数码摄像机 | 9800 | minidv | 620
`)
