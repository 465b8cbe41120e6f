namespace Game.Features.Boxers.Roster;

/// <summary>One stat of both, and who has more of it.</summary>
public sealed class UICompareStatsNode : SceneComponent
{
    public UILabel _name = null!, _blueValue = null!, _redValue = null!;
    public ProgressBar _blue = null!, _red = null!;
    public UISprite _blueArrow = null!, _redArrow = null!;

    public void Show(StatusNodeData pair, float valueHandler)
    {
        _name.text = StringTable.Instance.GetItem(pair.Type switch
        {
            StatType.HEALTH => "Tooltip_EventModeTypebCompareStats_HP",
            StatType.RECOVERY => "Tooltip_EventModeTypebCompareStats_HR",
            _ => $"{pair.Type}".Split('_')[^1] switch
            {
                "JAB" => "Tooltip_EventModeTypebCompareStats_Jab", "HOOK" => "Tooltip_EventModeTypebCompareStats_Hook", _ => "Tooltip_EventModeTypebCompareStats_Uppercut",
            },
        });
        (_blueValue.text, _redValue.text) = (pair.BlueSideValue.ToString("N0", CultureInfo.InvariantCulture), pair.RedSideValue.ToString("N0", CultureInfo.InvariantCulture));
        (_blue.value, _red.value) = (Math.Min(1, pair.BlueSideValue / (pair._maxValue * valueHandler)), Math.Min(1, pair.RedSideValue / (pair._maxValue * valueHandler)));
        _blueArrow.SetSprite(ArrowOf(pair.BlueSideValue - pair.RedSideValue));
        _redArrow.SetSprite(ArrowOf(pair.RedSideValue - pair.BlueSideValue));
    }

    static string ArrowOf(long lead) => lead switch { > 0 => "arrow_Climb", < 0 => "arrow_Sink", _ => "arrow_Equal" };
}
