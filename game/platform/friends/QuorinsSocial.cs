namespace QuorinsKit;

/// <summary>Knows whether somebody wants to become a friend of whom the player has not heard yet.</summary>
public sealed class QuorinsSocial : QuorinsBase<QuorinsSocial>
{
    /// <summary>The players whose invitations were seen, for each player of this device.</summary>
    const string ReadInviteKey = "Social/ReadInvite";

    public override void Init(Intent? it)
    {
        CheckForNewInvite();
        base.Init(it);
    }

    /// <summary>The badge follows.</summary>
    public static void CheckForNewInvite() => SocialService.GetInviteFriendList((result, invites) =>
    {
        if (!result.isSuccess)
            return;

        var seen = CommonUtil.GetJson<List<long>>(ReadInviteKey) ?? [];
        NotificationManager.SocialInvite.Set(invites?.Exists(invite => !seen.Contains(invite.memberidx)) ?? false);
    }, quiet: true);

    public static void MarkInviteAsRead(IEnumerable<FriendInviteInfo> invites) =>
        CommonUtil.SetJson(ReadInviteKey, invites.Select(invite => invite.memberidx.ToString(CultureInfo.InvariantCulture)).ToList());
}
