using Game.Resources.Pictures;

namespace Game.Features.Bosses.Screens;

/// <summary>Somebody of the clan has found a boss. He stands there in person.</summary>
public sealed class UIClanBossBattleDiscoverPopup : UIPopupActivity
{
    public const string NAME = "ClanBossBattleDiscoverPopup";

    public UIProfileIcon _userIcon = null!;
    public UISprite _userCountrySprite = null!;
    public UILabel _userNameLabel = null!, _bossNameLabel = null!, _currentBossHPPersent = null!;
    public SimpleRenderTexture _bossTexture = null!;
    public ProgressBar _bossHPSlider = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(BossBattleManager.CLANBOSS_INFO) is not { } info || BossBattleManager.instance.GetClanBossAIPlayerData(info.BossIdx) is not { } boss)
        {
            OnCancel();
            return;
        }

        SetUserDiscoverBoss(info.GetFinderJsonToObject() ?? new());
        _bossNameLabel.SetTextWithId(boss.Row.Name);
        _bossTexture.Attach(boss, boss.Row.IdleAnimation);
        ClanBossHealth.Show(info, _bossHPSlider, _currentBossHPPersent);
    }

    public override void OnClose()
    {
    }

    public void OnClickPlayButton()
    {
        UIPopupManager.instance.CloseAllPopup();
        GameManager.Goto(GameSceneType.ClanBossBattleMain);
    }

    void SetUserDiscoverBoss(FinderInfo finder)
    {
        _userIcon.Set(finder.ProfileUrl, -1, finder.profile_frame_id);
        _userCountrySprite.SetFlagImage(finder.CountryCode);
        _userNameLabel.SetTextWithId("Popup_ClanBossBattleDiscover_Who", finder.MemberName);
    }
}
