namespace Game.Features.Clans.Leading;

/// <summary>What a player writes for his clan.</summary>
public static class ClanText
{
    const int MostLines = 3;

    /// <summary>Brackets would become colours. False: the player was told.</summary>
    public static bool IsPlain(string text)
    {
        var isPlain = !text.Contains('[') && !text.Contains(']');
        if (!isPlain)
            ClanRefusals.Show("Popup_MessageEditBigBracketsGuide_Title", "Popup_MessageEditBigBracketsGuide_Desc");
        return isPlain;
    }

    /// <summary>Long enough for a greeting, not for a story. False: the player was told.</summary>
    public static bool IsShort(string text)
    {
        var isShort = text.Trim().Length <= (int)ConstantTable.Instance[ConstantsType.MaxTextClanNotice];
        if (!isShort)
            ClanRefusals.Show("ClanNoticeMaxTextPopup_Title", "ClanNoticeMaxTextPopupPopup_Desc");
        return isShort;
    }

    /// <summary>Three lines at most, as long as allowed, with stars in place of words that hurt.</summary>
    public static string Clean(string text, ConstantsType limit = ConstantsType.MaxTextClanNotice)
    {
        var lines = text.Trim().Split('\n');
        if (lines.Length > MostLines)
            "FeedbackToast_ClanIntroductionGuide_TxtLineMax".ShowToast();
        var kept = string.Join("\n", lines.Take(MostLines));
        return PlayerTexts.Clean(kept[..Math.Min(kept.Length, (int)ConstantTable.Instance[limit])]);
    }
}
