namespace Game.Telemetry;

/// <summary>Links with which players invite their friends: makes them, and remembers by whose the game was opened.</summary>
public sealed class InviteLinkTool : NormalSingleton<InviteLinkTool>
{
    public static readonly IntentKey<long> FI_EVENT_END_TIME = new();

    /// <summary>Whose link it was. It stays on the device, whoever plays there.</summary>
    public const string m_inviterKey = "Inviter", m_inviterIdxKey = "InviterIdx";

    public InviteLinkTool() => Services.links.onOpened += OnDynamicLink;

    /// <summary>Until then invitations bring something.</summary>
    public DateTime expireTime { get; private set; }

    public void Init(Intent it) => expireTime = new(it.Get(FI_EVENT_END_TIME), DateTimeKind.Utc);

    /// <summary>Empty when nobody invited the player.</summary>
    public static string GetInviter(string key) => LocalStore.GetText(key) ?? "";

    /// <summary>Hands the player's own link over to whatever he talks to his friends with.</summary>
    public static void CreateAndDisplayShortLinkAsync() => Services.links.Make(CreateDynamicLinkComponents(), link =>
    {
        LogManager.UserAction(LogBase.ActionName.INVITE_LINK_SEND);
        shareLink(link);
    });

    static string CreateDynamicLinkComponents() =>
        $"{StringTable.Instance.GetItem("FriendInvite_DeepLink_URL")}/?ID={Uri.EscapeDataString(AccountDataManager.UserData?.Name ?? "")}&MemberIdx={GameService.memberIdx}";

    static void shareLink(string link)
    {
        NativeShareWrapper.Share(StringTable.Instance.Format("FriendInvite_DeepLink_DefaultMassage", AccountDataManager.UserData?.Name ?? "") ?? "", link);
        "FriendInvite_Copied".ShowToast(Toast.eBgColorType.Blue);
    }

    /// <summary>Anybody can write a link: only what may be a name and the number of a player count. They are taken by their places.</summary>
    static void OnDynamicLink(string link)
    {
        if (link.Split('?') is not [_, var query] || query.Split('&').Select(part => part.Split('=')).ToList() is not [[_, var name], [_, var number]])
            return;
        name = Uri.UnescapeDataString(name);
        if (!PlayerNames.Fits(name) || !long.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var memberIdx) || memberIdx == 0)
            return;

        LocalStore.SetText(m_inviterKey, name);
        LocalStore.SetText(m_inviterIdxKey, number);
        LocalStore.Save();
    }
}
