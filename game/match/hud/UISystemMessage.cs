namespace Game.Match.Hud;

/// <summary>The line below the clock that tells the player what just happened.</summary>
public sealed class UISystemMessage : SceneComponent
{
    double endTime;

    public SceneObject line = null!;
    public UILabel text = null!;

    public void Write(SystemMessage message)
    {
        line.active = message.text.Length > 0;
        text.text = message.text;
        line.transform.localScale = new(message.scale);
        endTime = Clock.time + message.lifeTime;
    }

    protected override void EachFrame()
    {
        if (line.active && Clock.time >= endTime)
            line.active = false;
    }
}
