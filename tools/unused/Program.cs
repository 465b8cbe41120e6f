// Runs the search and prints its lines, then their count; a WORD keeps only lines that hold it, in
// capitals or not.
const string Help = """
    dotnet run --project tools/unused -- [WORD]
      Lists types, methods and properties that nothing uses. WORD keeps only those whose full name holds it.
    """;

if (args is ["--help" or "-h", ..])
{
    Console.WriteLine(Help);
    return 0;
}

var unused = Unused.Search.Run().FindAll(line => args is not [var word, ..] || line.Contains(word, StringComparison.OrdinalIgnoreCase));
unused.ForEach(Console.WriteLine);
Console.WriteLine($"{unused.Count} have no use.");
return 0;
