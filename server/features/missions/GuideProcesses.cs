namespace Server;

/// <summary>Remembers when a player was led by which guide, so that it isn't told to him again too soon.</summary>
public sealed class GuideProcesses : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.PublicTarget.url_requestPublicTargetGuideProcessdData, Tell);
        table.On(ZRServiceAddress.PublicTarget.url_requestPublicTargetGuideProcessDataUpdate, request =>
        {
            var starts = request.Account.Change<GuideStarts>().Times;
            foreach (var id in request.Get<List<int>>("GUIDEPROCESS_ID_LIST"))
            {
                request.Require(GuideProcessTable.Instance.Get(id) != null, "There is no such guide");
                starts.RemoveAll(start => start.guideprocsee_id == id);
                starts.Add(new() { guideprocsee_id = id, submit_datetime = request.Now });
            }
            Tell(request);
        });
    }

    static void Tell(Request request) => request.Tell("PUBLIC_TARGET_GUIDEPROCESS_LIST", request.Account.Get<GuideStarts>().Times);
}

public sealed class GuideStarts
{
    [JsonAttrib] public List<PublicTargetGuideProcessData> Times { get; set; } = [];
}
