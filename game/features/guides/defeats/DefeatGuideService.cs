namespace Game.Features.Guides.Defeats;

public sealed class DefeatGuideService : ServiceBase
{
    public static void Tell(DefeatOvercomeGuideInfo choice) => Tell(ZRServiceAddress.url_requestLogDefeatOvercomeGuideSelect, Body(("DEFEAT_OVERCOME_GUIDE_INFO", ToNode(choice))));
}
