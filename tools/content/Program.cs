const string Help = """
    dotnet run --project tools/content -- [FOLDER]
      Builds the game's content, and tells its faults. FOLDER is the checkout, if it is not the folder in which you stand.
    """;

if (args is ["--help" or "-h", ..])
{
    Console.WriteLine(Help);
    return 0;
}

Device.WriteAlike();
var checkout = args.FirstOrDefault() ?? Environment.CurrentDirectory;
if (!Directory.Exists(Path.Combine(checkout, "content")))
{
    Console.Error.WriteLine($"There is no folder 'content' in {checkout}.");
    return 2;
}

var report = ContentBuild.Run(checkout);
foreach (var fault in report.Faults)
    Console.Error.WriteLine(fault);
Console.WriteLine($"{report.Built} built, {report.Faults.Count} faults");
return report.Faults.Count > 0 ? 1 : 0;
