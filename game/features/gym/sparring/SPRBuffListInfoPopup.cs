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

    public override void OnClose()
    {
    }

    public void OnClickRateDetail() => UIPopupShortcut.ShowOddsPopup("SPRBuff_Odds_Desc", "SPRBuff_Odds_Title", isEnable: true);

    static void Fill(SPRBuffListItem[] items, SparringBuffType side)
    {
        var forms = SparringBuffSelectTable.Instance.GetSPRBuffGuideGroupTarget(side);
        for (var i = 0; i < items.Length; i++)
            items[i].Init(forms.ElementAtOrDefault(i));
    }
}

/// <summary>One form, and how much it gives to whom.</summary>
public sealed class SPRBuffListItem : SceneComponent
{
    public UISprite _icon = null!;
    public UILabel _title = null!, _desc = null!, _value = null!;

    /// <summary>For boxers who have trained more and more.</summary>
    public SPRBuffDescListItem[] _lines = [];

    public void Init(SPRBuffGuideGroup? data)
    {
        sceneObject.active = data != null;
        if (data == null)
            return;

        _icon.SetSprite(data.ImgIcon);
        _title.text = SPRBuffListInfoPopup.GetFactorString(data.StringName, data.FactorNameList, isString: true);
        _desc.text = SPRBuffListInfoPopup.GetFactorString(data.StringDesc, data.FactorDescList, isString: true);
        _value.text = SPRBuffListInfoPopup.GetFactorString(data.StringDisplayValue, data.FactorDisplayValueList, isString: false);
        var lines = SparringBuffSelectTable.Instance.GetSPRBuffGuideList(data.GuideGroupID);
        for (var i = 0; i < _lines.Length; i++)
            _lines[i].Set(lines.ElementAtOrDefault(i));
    }
}

public sealed class SPRBuffDescListItem : SceneComponent
{
    public UILabel _range = null!, _value = null!;

    public void Set(SPRBuffGuideList? line)
    {
        sceneObject.active = line != null;
        if (line == null)
            return;

        _range.text = SPRBuffListInfoPopup.GetFactorString(line.StringGymStatsRange, line.FactorGymStatsRangeList, isString: false);
        _value.text = SPRBuffListInfoPopup.GetFactorString(line.String_DisplayValue, line.Factor_DisplayValueList, isString: false);
    }
}
