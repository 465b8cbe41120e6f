namespace Game.Platform;

/// <summary>The application's account with the attribution service.</summary>
public sealed class AttributionSettings : Settings<AttributionSettings>
{
    public string _appToken = "";
    public bool _useAppSecret;
    public long _secretId, _info1, _info2, _info3, _info4;

    public long info2 => _info2;

    public long info3 => _info3;
}
