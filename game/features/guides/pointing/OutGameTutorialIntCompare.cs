namespace Game.Features.Guides.Pointing;

/// <summary>Waits until the player is that far with the menu at the top.</summary>
public class OutGameTutorialIntCompare : GraphAction
{
    [Chief] public int integer;
    public string equal = "";

    protected virtual int Step => OutGameTutorialManager.instance.curtom01Index;

    public override void EachFrame()
    {
        if (Step != integer)
            return;
        Fire(equal);
        Finish();
    }
}
