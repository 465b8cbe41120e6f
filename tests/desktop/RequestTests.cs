using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Server;

namespace Desktop.Tests;

public sealed class RequestTests
{
    /// <summary>Nothing asks for it: it only stands among the paths that block no input.</summary>
    const string Named = "Stamp/Event";

    /// <summary>A path in code becomes a text of the program file, so whatever the game can ask stands there.</summary>
    [Test]
    public void TheServerKnowsEveryRequestOfTheGame()
    {
        using var file = new PEReader(File.OpenRead(typeof(GameManager).Assembly.Location));
        var texts = file.GetMetadataReader();
        var asked = new HashSet<string>();
        for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = texts.GetNextHandle(text))
            asked.Add(texts.GetUserString(text));

        var table = new RequestTable();
        foreach (var feature in typeof(GameServer).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IFeature))))
            ((IFeature)Activator.CreateInstance(feature)!).AddTo(table);

        var unknown = PathsOf(typeof(ZRServiceAddress)).Where(asked.Contains).Where(path => table.Find(path) == null).ToArray();
        Assert.That(unknown, Is.EqualTo(new[] { Named }), () => string.Join('\n', unknown));
    }

    static IEnumerable<string> PathsOf(Type addresses) => addresses.GetFields().Where(field => field.IsLiteral).Select(field => field.GetRawConstantValue()).OfType<string>()
        .Concat(addresses.GetNestedTypes().SelectMany(PathsOf));
}
