namespace Server.Features.Matches;

/// <summary>A victory is known before its result comes, so that whoever leaves then still has won.</summary>
public sealed class LeftMatches : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestAdWinSave, request =>
    {
        if (request.Account.Get<RunningMatch>() is { Kind: not null } && request.Account.CanHaveWon())
            request.Account.Change<RunningMatch>().IsWon = true;
    });
}
