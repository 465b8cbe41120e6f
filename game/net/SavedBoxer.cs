namespace Game.Net;

/// <summary>A boxer as he was when somebody saved him. The server keeps him as a document, which is fetched once, when he is to be seen or fought.</summary>
public sealed class SavedBoxer(string address)
{
    BasePlayerData? _cashedData;
    Action<BasePlayerData?>? _waiting;

    /// <summary>Calls back in every case: with none when he can't be had. The next call tries again.</summary>
    public void Get(Action<BasePlayerData?> onEnd)
    {
        if (_cashedData != null)
        {
            onEnd(_cashedData);
            return;
        }

        var isFirst = _waiting == null;
        _waiting += onEnd;
        if (isFirst)
            UIPanelManager.instance.StartRoutine(WWWUtil.DownloadUserProfileByAWS<MatchUserProfile>(address, profile =>
            {
                _cashedData = profile == null ? null : new BasePlayerDataBuilder(profile).Build();
                var waiting = _waiting;
                _waiting = null;
                waiting?.Invoke(_cashedData);
            }));
    }
}
