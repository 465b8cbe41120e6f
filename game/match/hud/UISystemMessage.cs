namespace Game.Match.Hud;

/// <summary>The line below the clock that tells the player what just happened.</summary>
public sealed class UISystemMessage : SceneComponent
{
    double endTime;
    bool _isRemark;

    public SceneObject line = null!;
    public UILabel text = null!;

    /// <summary>Whoever watches an old match can't follow its advice.</summary>
    public void Write(SystemMessage message)
    {
        if (GameManager.isReplayMatch || message.isRemark && line.active && !_isRemark)
            return;

        _isRemark = message.isRemark;
        line.active = true;
        text.text = message.text;
        line.transform.localScale = new(message.scale);
        endTime = Clock.time + message.lifeTime;
    }

    /// <summary>It is not true any more.</summary>
    public void Erase() => line.active = false;

    protected override void EachFrame()
    {
        if (line.active && Clock.time >= endTime)
            Erase();
    }
}
