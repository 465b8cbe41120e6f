namespace Game.Platform;

/// <summary>Hands something over to whatever the player writes to others with. Nobody hears whether he did.</summary>
public static class NativeShareWrapper
{
    public static void Share(string title, string shareUrl) =>
        Device.OpenAddress($"mailto:?subject={Uri.EscapeDataString(title)}&body={Uri.EscapeDataString($"{title} \n {shareUrl}")}");
}
