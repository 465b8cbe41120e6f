namespace Game.Features.Bosses.Fight.Hud;

/// <summary>The help that a stage gives to the player's boxers, and how long until it works again.</summary>
public sealed class UIActiveSkillIcon : SceneComponent
{
    Routine? _routine;

    public PushButton _button = null!;
    public UISprite _skillIcon = null!;
    public SceneObject _skillCooldownObject = null!;
    public UILabel _skillCooldownTimeLabel = null!, _skillName = null!;
    public PictureWidget _skillCooldownSprite = null!;

    public bool IsReady => sceneObject.active && !_skillCooldownObject.active;

    public void Set(int skillId) => Set(skillId == 0 ? null : GameManager.player.OrNull()?.BotSkillSystem?.GetSkillItem(skillId));

    /// <summary>None, or one that works by itself: no button.</summary>
    public void Set(BotSkillData? itemData)
    {
        sceneObject.active = itemData is { Type: eBotSkillType.Active };
        if (!sceneObject.active)
            return;

        _skillIcon.spriteName = itemData!.IconName;
        _skillName.text = StringTable.Instance.GetItem(itemData.SkillName);
        _skillCooldownObject.active = false;
        _button.isEnabled = true;
    }

    public void SetCoolDown(float time)
    {
        StopRoutine(_routine);
        _routine = StartRoutine(CoolDownRoutine(time));
    }

    /// <summary>It stands still while the clock of the round does.</summary>
    IEnumerator CoolDownRoutine(float time)
    {
        (_skillCooldownObject.active, _button.isEnabled) = (true, false);
        for (var left = time; left > 0; left -= GameTime.deltaRoundTime)
        {
            _skillCooldownSprite.fillAmount = left / time;
            _skillCooldownTimeLabel.text = ((int)MathF.Ceiling(left)).ToString(CultureInfo.InvariantCulture);
            yield return null;
        }
        (_skillCooldownObject.active, _button.isEnabled) = (false, true);
    }
}
