namespace Game.Features.Gym.Club;

/// <summary>The passes that a hard training can use, and training without one.</summary>
public sealed class UIHealthClubMemberShipSelectPopup : UIPopupActivity
{
    public const string NAME = "HealthClubMemberShipSelectPopup";

    const string NAME_LISTITEM = "prefabs/ui/listitems/HealthClubMemberShipSelectItem";
    const float Step = 104;

    /// <summary>Hears the pass; none for training without.</summary>
    public static readonly IntentKey<Action<ConsumeItemData?>> INTENT_CALLBACK = new();

    public SceneObject _grid = null!;

    /// <summary>Where the law wants it, the way to the page with all chances.</summary>
    public SceneObject _probabilityButton = null!;

    public override void OnCreate(Intent it)
    {
        SetOnCancel(it);
        _probabilityButton.active = UIOddsPopup.HasPage;
        var done = it.Get(INTENT_CALLBACK) ?? (_ => { });
        Add(0)?.Init(done);
        var passes = XmlUtil.Numbers(GameCustomTable.Instance.GetStringValue("IntensiveTrainingProductID")).Select(id => OtherProductTable.Instance.Get(id)).OfType<OtherProductData>();
        foreach (var (place, pass) in passes.Index())
            Add(place + 1)?.Init(pass, done);
    }

    public void OnClickProbabiltyDetail() => UIPopupManager.instance.OnOpenProbabiltyDetail();

    UIHealthClubMemberShipSelectItem? Add(int place)
    {
        var item = _grid.transform.AttatchObject<UIHealthClubMemberShipSelectItem>(NAME_LISTITEM);
        item?.transform.localPosition = new(0, -place * Step, 0);
        return item;
    }
}
