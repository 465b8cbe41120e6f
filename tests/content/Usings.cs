global using ContentBuilder.Tables;
global using Engine;
