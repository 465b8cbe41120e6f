namespace Game.Features.Bosses.Fight.Hud;

/// <summary>The help that a stage gives to the player's boxers, and how long until it works again.</summary>
public sealed class UIActiveSkillIcon : SceneComponent
{
    float _left, _length;

    /// <summary>What the clock of the round said at the last look.</summary>
    float _seen;

    public PushButton _button = null!;
    public UISprite _skillIcon = null!;
    public SceneObject _skillCooldownObject = null!;
    public UILabel _skillCooldownTimeLabel = null!, _skillName = null!;
    public PictureWidget _skillCooldownSprite = null!;

    public bool IsReady => _button.sceneObject.isShown && !_skillCooldownObject.active;

    public void Set(int skillId) => Set(skillId == 0 ? null : GameManager.player.OrNull()?.BotSkillSystem?.GetSkillItem(skillId));

    /// <summary>None, or one that works by itself: no button. Its own node comes and goes with the scenes of the boss.</summary>
    public void Set(BotSkillData? itemData)
    {
        SetCoolDown(0);
        _button.sceneObject.active = itemData is { Type: eBotSkillType.Active };
        if (itemData == null)
            return;

        _skillIcon.spriteName = itemData.IconName;
        _skillName.text = StringTable.Instance.GetItem(itemData.SkillName);
    }

    public void SetCoolDown(float time)
    {
        _left = time;
        _length = time;
        _seen = GameTime.totalRoundTime;
        ShowTime();
    }

    /// <summary>It stands still while the clock of the round does, and goes on after a scene that hid the button.</summary>
    protected override void EachFrame()
    {
        if (_left <= 0)
            return;

        var now = GameTime.totalRoundTime;
        _left -= now - _seen;
        _seen = now;
        ShowTime();
    }

    void ShowTime()
    {
        var isResting = _left > 0;
        _skillCooldownObject.active = isResting;
        _button.isEnabled = !isResting;
        if (!isResting)
            return;

        _skillCooldownSprite.fillAmount = _left / _length;
        _skillCooldownTimeLabel.text = ((int)MathF.Ceiling(_left)).ToString(CultureInfo.InvariantCulture);
    }
}
