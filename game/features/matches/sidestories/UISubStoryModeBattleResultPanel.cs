namespace Game.Features.Matches.Sidestories;

/// <summary>After a fight of a side story: who won, and which stars that was worth.</summary>
public sealed class UISubStoryModeBattleResultPanel : UISimpleGameResultPanel
{
    public UIGameRecordDetailPopup.Detail health = null!, damage = null!, megaPunch = null!, jabs = null!, heavies = null!;
    public UISubStoryModeMissionDetailView _missionDetailView = null!;

    /// <summary>For the loser: the way to stronger gear, unless the boxer was lent to him.</summary>
    public SceneObject _gearManagementIndicatorObject = null!;

    public void OnClickRecordDetails() => UIGameRecordDetailPopup.Show(Own, Other);

    public void OnClickHelp() => UIManager.instance.ShowHelpPopup();

    /// <summary>Back from there is the lobby.</summary>
    public void OnGoToGearManagement()
    {
        GameManager.QuitGame();
        GameManager.ForceBack(GameSceneType.GearEnterMode);
    }

    public override void OnExit()
    {
        base.OnExit();
        SubStoryModeManager.instance.ResetCharacterData();
        SubStoryModeManager.instance.ResetMissionData();
    }

    protected override void ResultUI()
    {
        base.ResultUI();
        // Where the story lends a boxer, it was he who fought.
        _playerProfile.Show(GameManager.match?.GetCorner(isPlayer: true).owner, GameManager.player.OrNull()?.characterData);
        _enemyProfile.Show(GameManager.match?.GetCorner(isPlayer: false).owner);
        UIGameRecordDetailPopup.Summarize(health, damage, megaPunch, jabs, heavies);
        _missionDetailView.SetMissionInformation(SubStoryModeManager.instance.CurrentStage);
        _gearManagementIndicatorObject.active = !GameManager.isPlayerWin && GameManager.match?.GetCorner(isPlayer: true).owner is PlayerAccountData
            && GameSceneManager.IsOpen(nameof(GameSceneType.GearEnterMode));
    }
}
