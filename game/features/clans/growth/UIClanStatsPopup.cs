namespace Game.Features.Clans.Growth;

/// <summary>All that sponsors and vehicles do for the clan's boxers, each kind summed up.</summary>
public sealed class UIClanStatsPopup : UIPopupActivity
{
    public const string NAME = "ClanStatsPopup";

    /// <summary>Always, when they attack, and when they defend.</summary>
    public UILabel[] columns = [];

    public override void OnCreate(Intent it)
    {
        var owned = ClanManager.instance.ClanOptionIDList.ConvertAll(ClanOptionTable.Instance.GetClanOptionData).OfType<ClanOptionData>().ToList();
        foreach (var (column, side) in columns.Zip(Enum.GetValues<eClanEffectConditionType>()))
        {
            var lines = owned.Where(option => option.Effect_Condition == (int)side).GroupBy(option => option.Option_GroupID)
                .Select(group => StringTable.Instance.Format(group.First().Desc, group.Sum(option => option.value))).ToList();
            column.text = lines.Count == 0 ? StringTable.Instance.GetItem("Popup_ClanStats_None") : string.Join('\n', lines);
        }
    }

    public override void OnClose() { }
}
