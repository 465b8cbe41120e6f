namespace Game.Platform;

/// <summary>Hands a link over to whatever the player writes to others with. Nobody hears whether he did.</summary>
public static class NativeShareWrapper
{
    public static void Share(string title, string shareUrl) => Services.sharing.Text("", $"{title} \n {shareUrl}");
}
