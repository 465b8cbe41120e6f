namespace Game.Features.Gear.Work;

/// <summary>What gear leaves behind when it is taken apart. Where the law wants it, a button leads to the page with all chances.</summary>
public sealed class UIDecompositionTipPopup : UIPopupActivity
{
    public const string NAME = "DecompositionTipPopup";

    /// <summary>Coins for each option of the highest grade, in gear of each rarity from common on.</summary>
    public UILabel[] coins = [];
    public UILabel core = null!;
    public SceneObject uiProbabiltyDetailButtonObject = null!;

    public override void OnCreate(Intent it)
    {
        for (var i = 0; i < coins.Length; i++)
            coins[i].text = $"{GearOptionChangeTable.listGradeNormal.Find(row => row.Gear_Grade == i + (int)Rarity.Common)?.Dismantle_OCoin}";
        core.SetTextWithId("Popup_DecompositionTip_Core", GearOptionChangeTable.GearDisMantleDataList.FirstOrDefault()?.dismantleUniqueItemRate ?? 0);
        uiProbabiltyDetailButtonObject.active = UIOddsPopup.HasPage;
    }

    public void OnClickProbabiltyDetail() => UIPopupManager.instance.OnOpenProbabiltyDetail();
}
