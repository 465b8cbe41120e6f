global using System.Text;
global using Rules.Tests.Tables;
