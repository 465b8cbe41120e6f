global using Server.Accounts;
global using Server.Requests;
