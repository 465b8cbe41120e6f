namespace Game.Features.Leagues.Opponents;

/// <summary>Whom he meets, and what that one says to him.</summary>
public sealed class OpponentInfoTarget : UIBoxerInfoBase
{
    public SceneObject introMessageBubble = null!;
    public UILabel introMessage = null!;

    protected override OpponentType type => OpponentType.Target;

    public override void InitUserData(BasePlayerData? owner)
    {
        base.InitUserData(owner);
        introMessage.text = owner?.Reply ?? "";
        introMessageBubble.active = owner is { Reply.Length: > 0 } and not AIPlayerData;
    }
}
