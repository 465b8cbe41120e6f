namespace Server.Features.Social;

/// <summary>Players who ask to become friends.</summary>
public sealed class Invitations : IFeature
{
    public void AddTo(RequestTable table) =>
        table.On("SocialSystem/RequestGetInviteFriendList", request =>
            request.Tell("INVITE_LIST", request.Account.Get<InvitationList>().Invitations));
}

public sealed class InvitationList
{
    [JsonAttrib] public List<FriendInviteInfo> Invitations { get; set; } = [];
}
