namespace Server;

/// <summary>A kind of match with seasons that the list of the laboratory shows.</summary>
public interface ILaboratorySeasons : IPart
{
    /// <summary>Those that run now.</summary>
    IEnumerable<LaboratoryInfo> SeasonsOf(Account account);
}

/// <summary>Tells of all of them together.</summary>
public sealed class Laboratory : IFeature
{
    public void AddTo(RequestTable table)
    {
    }

    public void AddGameData(Request request) =>
        request.Tell("BATTLELABORATORY_LIST", request.Account.Home.Parts.OfType<ILaboratorySeasons>().SelectMany(part => part.SeasonsOf(request.Account)).ToList());
}
