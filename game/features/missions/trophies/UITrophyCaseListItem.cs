namespace Game.Features.Missions.Trophies;

/// <summary>How far the player is from a trophy. A click leads close to it.</summary>
public sealed class UITrophyCaseListItem : SceneComponent
{
    TrophyData? _tData;
    UITrophyCasePanel? _parent;

    public UILabel _name = null!, words = null!, _achvRate = null!, wait = null!;
    public UISlider _gage = null!;

    /// <summary>For one that is not won yet, and for one that is.</summary>
    public SceneObject _gageObj = null!, won = null!;

    /// <summary>How many of its rewards wait.</summary>
    public SceneObject _icon = null!;

    public int tabs => _tData?.Tab ?? 0;

    public void Refresh(UITrophyCasePanel parent, TrophyData? trophy)
    {
        (_parent, _tData) = (parent, trophy);
        sceneObject.active = trophy != null;
        if (trophy == null)
            return;

        var ready = TrophyCase.GoalsOf(trophy).Count(row => AchievementManager.instance.CanComplete(row.AchievementID))
            + (trophy.Tab == UITrophyCasePopup.InviteTab && FriendInviteManager.CanInviteFriendReward() ? 1 : 0);
        _name.SetTextWithId(trophy.Name);
        words.SetTextWithId(trophy.Desc);
        (_gageObj.active, won.active) = (!TrophyCase.Has(trophy), TrophyCase.Has(trophy));
        _gage.value = TrophyCase.ShareOf(trophy);
        _achvRate.text = StringTable.Instance.Format("Scene_Trophy_AchvRate", TrophyCase.ShareOf(trophy) * 100) ?? "";
        _icon.active = ready > 0;
        wait.text = $"{ready}";
    }

    public void OnClick() => OnPopup(-1);

    /// <param name="achvID">One of its achievements that the list begins with; -1 for none.</param>
    public void OnPopup(int achvID)
    {
        if (_tData == null || _parent == null)
            return;

        UIPopupUtil.ShowPopup("TrophyCasePopup", new()
        {
            { UITrophyCasePopup.TROPHY_DATA, _tData }, { UITrophyCasePopup.TROPHY_PANEL, _parent }, { UITrophyCasePopup.ACHV_ID, achvID },
        }, showBackground: false);
    }
}
