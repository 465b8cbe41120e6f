namespace Game.Features.Clans.Growth;

/// <summary>All that sponsors and vehicles do for the clan's boxers, each kind summed up.</summary>
public sealed class UIClanStatsPopup : UIPopupActivity
{
    public const string NAME = "ClanStatsPopup";

    /// <summary>Always, when they attack, and when they defend.</summary>
    public UIClanStatsDesc _uiClanStatNone = null!, _uiClanStatOffense = null!, _uiClanStatDefense = null!;

    public override void OnCreate(Intent it)
    {
        _uiClanStatNone.Set(eClanEffectConditionType.ALL, "Popup_ClanStats_AllRound");
        _uiClanStatOffense.Set(eClanEffectConditionType.OFFENSE, "Popup_ClanStats_Offense");
        _uiClanStatDefense.Set(eClanEffectConditionType.DEFENSE, "Popup_ClanStats_Defense");
    }

    public override void OnClose() { }
}

/// <summary>One of the three.</summary>
public sealed class UIClanStatsDesc : SceneComponent
{
    public UILabelHelper _labelName = null!;
    public UILabel lines = null!;

    public void Set(eClanEffectConditionType activeType, string title)
    {
        _labelName.SetTextWithId(title);
        var groups = ClanManager.instance.ClanOptionIDList.ConvertAll(ClanOptionTable.Instance.GetClanOptionData).OfType<ClanOptionData>()
            .Where(option => option.Effect_Condition == (int)activeType).GroupBy(option => option.Option_GroupID).ToList();
        lines.text = groups.Count == 0 ? StringTable.Instance.GetItem("Popup_ClanStats_None")
            : string.Join('\n', groups.Select(group => StringTable.Instance.Format(group.First().Desc, GetTotalOptionValue(group))));
    }

    static int GetTotalOptionValue(IEnumerable<ClanOptionData> group) => group.Sum(option => option.value);
}
