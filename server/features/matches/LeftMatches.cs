namespace Server.Features.Matches;

/// <summary>Whoever comes back finds the match settled that he was in.</summary>
public sealed class LeftMatches : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestAdWinSave, request =>
    {
        if (request.Account.Get<RunningMatch>() is { Kind: not null } && request.Account.CanHaveWon())
            request.Account.Change<RunningMatch>().IsWon = true;
    });

    public void AddGameData(Request request) => request.Account.LeaveMatch();
}
