/*
 * Writes one text file with the licences and notices of the packages named in a deps.json. TextsOf
 * finds the texts of one package in the package folder, and Standard supplies those that are built
 * into this program. Owners with the same text are grouped, so the text stands once below their
 * names.
 */
using System.Text.Json;
using System.Xml.Linq;

const string Help = """
    dotnet run --project tools/licences -- PROGRAM.deps.json FOLDER_OF_PACKAGES FILE
      Most licences want their text to go with every copy: collects those of all packages that a published program holds. Publishing runs it.
    """;

if (args is not [var parts, var packages, var file])
{
    Console.WriteLine(Help);
    // Only a plain request for help counts as success; other wrong arguments give 2.
    return args is ["--help" or "-h"] ? 0 : 2;
}

using var program = JsonDocument.Parse(File.ReadAllText(parts));
var texts = program.RootElement.GetProperty("libraries").EnumerateObject()
    .Where(library => library.Value.GetProperty("type").GetString() is "package" or "runtimepack")
    .SelectMany(library => TextsOf(library.Name.Replace("runtimepack.", "")))
    .Append((Owner: "Inter, the letters of the game", Text: Standard("Inter")!))
    .GroupBy(text => text.Text, text => text.Owner);

File.WriteAllText(file, $"""
    This game holds work of others. Here is what they ask every copy to tell.

    {string.Join("\n\n", texts.Select(text => $"{new string('=', 80)}\n{string.Join('\n', text)}\n\n{text.Key}"))}

    """);
return 0;

// A package brings its licence as a file, or only its name. Notices of what it has from others lie beside it.
IEnumerable<(string Owner, string Text)> TextsOf(string package)
{
    // Library names read "Name/1.2.0", so the slash leads straight into the folder of that
    // version. Package folders are in lower case.
    var folder = Path.Combine(packages, package.ToLowerInvariant());
    var about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Descendants().ToLookup(e => e.Name.LocalName, e => e.Value.Trim());
    var owner = $"{package.Replace('/', ' ')}, {about["copyright"].Concat(about["authors"]).First()}";

    // Notice is tested first, so a file whose name holds both words counts as a notice.
    var own = Directory.GetFiles(folder).ToLookup(path => Path.GetFileName(path).Contains("notice", StringComparison.OrdinalIgnoreCase) ? "notice"
        : Path.GetFileName(path).StartsWith("license", StringComparison.OrdinalIgnoreCase) ? "licence" : "");
    // A licence file wins over the name in the nuspec. If neither leads to a text the run stops,
    // rather than leave a package out.
    var licence = own["licence"].Select(Read).FirstOrDefault() ?? Standard(about["license"].First())
        ?? throw new InvalidDataException($"{package} has the licence {about["license"].First()}, whose text is missing in tools/licences/texts.");
    return own["notice"].Select(Read).Prepend(licence).Select(text => (owner, text));
}

// Gives null for a name without a resource, so that the caller can say which package lacks its
// text.
static string? Standard(string name)
{
    using var text = typeof(Program).Assembly.GetManifestResourceStream(name);
    return text == null ? null : new StreamReader(text).ReadToEnd().Trim();
}

// Evens out line ends and outer blanks, since texts are grouped only when they are equal to the
// letter.
static string Read(string path) => File.ReadAllText(path).ReplaceLineEndings("\n").Trim();
