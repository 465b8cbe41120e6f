// The rooms of this library. Whoever refers to it compiles this file too, and so needs no list of them.
global using Rules.Boxers;
global using Rules.Clans;
global using Rules.Constants;
global using Rules.Events;
global using Rules.Fight;
global using Rules.Items;
global using Rules.Json;
global using Rules.Leagues;
global using Rules.Missions;
global using Rules.Modes;
global using Rules.Shops;
global using Rules.Tables;
global using Rules.Texts;
global using Rules.Training;
global using Rules.Wire;
