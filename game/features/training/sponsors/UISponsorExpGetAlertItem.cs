namespace Game.Features.Training.Sponsors;

/// <summary>A sponsor, and how far he is now.</summary>
public sealed class UISponsorExpGetAlertItem : SceneComponent
{
    public const float Width = 232, Height = 60;

    const string LEVEL_KEY = "Common_SponsorExpUI_CurrentLevel", VARIENCE_EXP_KEY = "Common_SponsorExpUI_GetExp",
        CURRENT_EXP_KEY = "Common_SponsorExpUI_CurrentExp", TARGET_EXP_KEY = "Common_SponsorExpUI_RequiredExp";

    public UISprite _iconSprite = null!;
    public UILabel _levelLabel = null!, _achieveLabel = null!, _currentLabel = null!, _targetLabel = null!;
    public ProgressBar _expSlider = null!;

    /// <summary>He is ready for more.</summary>
    public SceneObject _notificationIcon = null!;

    public void Set(UserSponsorOption option, int gain)
    {
        _iconSprite.SetSprite(option.Icon);
        _levelLabel.SetTextWithId(LEVEL_KEY, option.Level, StringTable.Instance.GetItem(option.Name));
        _achieveLabel.SetTextWithId(VARIENCE_EXP_KEY, gain);
        _currentLabel.SetTextWithId(CURRENT_EXP_KEY, Math.Min(option.Exp, option.NextRequiredExp));
        _targetLabel.SetTextWithId(TARGET_EXP_KEY, option.NextRequiredExp);
        _expSlider.value = Math.Min(1, option.ExpFactor);
        _notificationIcon.active = option.ExpFactor >= 1;
    }
}
