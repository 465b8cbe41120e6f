namespace Engine;

/// <summary>Addresses that lead into the game.</summary>
public interface ILinks
{
    /// <summary>Makes a short address for a long one.</summary>
    void Make(string url, Action<string> done);

    /// <summary>The player came by an address. Who listens late hears it too.</summary>
    event Action<string>? onOpened;
}

/// <summary>Addresses stay as they are. The one with which the program was started (<c>--link</c>) is told.</summary>
sealed class Links : ILinks
{
    public event Action<string>? onOpened
    {
        add
        {
            if (value != null && Device.link is { Length: > 0 } link)
                MainThread.Post(() => value(link));
        }
        remove { }
    }

    public void Make(string url, Action<string> done) => MainThread.Post(() => done(url));
}

/// <summary>Messages that servers send to the device.</summary>
public interface IPushMessages
{
    /// <summary>Always answers, in a later frame.</summary>
    void RequestToken(Action<string> done);
}

/// <summary>Nobody sends any to a desktop. The token is the same at every start.</summary>
sealed class PushMessages : IPushMessages
{
    const string Key = "push";

    public void RequestToken(Action<string> done)
    {
        var token = SecretStore.Get(Key);
        if (token == null)
            SecretStore.Set(Key, token = Guid.NewGuid().ToString("N"));
        MainThread.Post(() => done(token));
    }
}

/// <summary>Hands something over to other programs.</summary>
public interface ISharing
{
    void Text(string title, string text);
    void File(string path);
}

/// <summary>A text goes to the clipboard; of a file the folder is shown.</summary>
sealed class Sharing : ISharing
{
    public void Text(string title, string text) => Device.clipboard = title.Length > 0 ? $"{title} {text}" : text;

    public void File(string path)
    {
        if (System.IO.File.Exists(path))
            Device.OpenFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
    }
}
