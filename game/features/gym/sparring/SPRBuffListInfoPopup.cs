namespace Game.Features.Gym.Sparring;

/// <summary>All forms that sparring can bring, on either side, with their chances: and what more training makes of them.</summary>
public sealed class SPRBuffListInfoPopup : UIPopupActivity
{
    public const string Name = "SPRBuffListInfoPopup";

    public SPRBuffListItem[] _attackItems = [], _defenceItems = [];

    /// <summary>Where the law wants it, the game tells how often each form comes.</summary>
    public SceneObject _rateDetail = null!;

    /// <summary>Puts the factors into a text; some of them are texts themselves.</summary>
    public static string GetFactorString(string valueMsg, List<string> factorList, bool isString) =>
        StringTable.Instance.Format(valueMsg, [.. factorList.Select(factor => isString ? StringTable.Instance.GetItem(factor) : factor)]) ?? "";

    public override void OnCreate(Intent it)
    {
        _rateDetail.active = QuorinsNative.IsDomestic();
        Fill(_attackItems, SparringBuffType.Attack);
        Fill(_defenceItems, SparringBuffType.Defense);
    }

    public void OnClickRateDetail() => UIPopupShortcut.ShowOddsPopup("SPRBuff_Odds_Desc", "SPRBuff_Odds_Title", isEnable: true);

    static void Fill(SPRBuffListItem[] items, SparringBuffType side)
    {
        var forms = SparringBuffSelectTable.Instance.GetSPRBuffGuideGroupTarget(side);
        for (var i = 0; i < items.Length; i++)
            items[i].Init(forms.ElementAtOrDefault(i));
    }
}
