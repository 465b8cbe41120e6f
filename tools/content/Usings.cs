global using System.Collections;
global using System.Globalization;
global using ContentBuilder.Bodies.Rig;
global using ContentBuilder.Bodies.Shaping;
global using Engine;
