namespace Game.Features.Player.Pictures;

/// <summary>Loads a picture from a file or an address that the player types, and hands it to whoever asked. One that can't be had leaves him here to try again.</summary>
public sealed class UILoadPhotoPopup : UIPopupActivity
{
    public const string NAME = "LoadPhotoPopup";

    /// <summary>Gets what the player typed, and the picture.</summary>
    public static readonly IntentKey<Action<string, Texture>> Callback = new();

    /// <summary>What stands there at first.</summary>
    public static readonly IntentKey<string> PATH = new();

    Action<string, Texture>? onLoadSuccess;

    public UIInput input = null!;
    public UICustomButton load = null!;

    public override void OnCreate(Intent it)
    {
        onLoadSuccess = it.Get(Callback);
        input.value = it.Get(PATH) ?? "";
    }

    public void OnClickLoad() => StartRoutine(Load(input.value.Trim()));

    IEnumerator Load(string path)
    {
        load.isEnabled = false;
        Texture? picture;
        if (path.StartsWith("http", StringComparison.OrdinalIgnoreCase))
        {
            using var request = WebCall.Get(path);
            while (!request.isDone)
                yield return null;
            picture = request.failure == null ? Texture.Decode(request.data) : null;
        }
        else
        {
            var reading = Read(path);
            yield return reading;
            picture = Texture.Decode(reading.Result);
        }

        load.isEnabled = true;
        if (picture == null)
        {
            "Popup_LoadPhoto_NotFound".ShowToast();
            yield break;
        }

        OnOK();
        onLoadSuccess?.Invoke(path, picture);
    }

    /// <summary>Empty when there is no such file.</summary>
    static Task<byte[]> Read(string path) => Task.Run(() =>
    {
        try
        {
            return File.ReadAllBytes(path.StartsWith("file://", StringComparison.OrdinalIgnoreCase) ? new Uri(path).LocalPath : path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException or UriFormatException)
        {
            return [];
        }
    });
}
