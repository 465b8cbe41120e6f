using System.Text.RegularExpressions;

namespace Game.Tests.UI.Answers.States;

/// <summary>Pictures that the server has: which one hangs where.</summary>
public abstract partial class ScreenStates
{
    private protected static string PosterAt(string name) => $"https://posters/{name}.png";

    private protected void HangPosters()
    {
        var picture = new Texture(1, 1).EncodePng();
        _server.onFetch = _ => picture;
        CommonResource.Instance.Init(new()
        {
            { CommonResource.RESOURCE_LIST, [.. Regex.Matches(File.ReadAllText(Path.Combine(OwnContent.Checkout(), "content", "look", "posters.yaml")), @"^\w+", RegexOptions.Multiline)
                .Select(name => new ResourceItem { ItemKey = name.Value, ItemValue = PosterAt(name.Value) })] },
        });
    }
}
