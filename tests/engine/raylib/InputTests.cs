namespace Engine.Tests;

public sealed class InputTests
{
    [Test]
    public void AQuickTapIsToldInTwoFrames()
    {
        var hands = new ScriptedInput();
        hands.Press(Key.MouseLeft);
        hands.Release(Key.MouseLeft);

        hands.NextFrame();
        Assert.That((hands.IsHeld(Key.MouseLeft), hands.IsTyped(Key.MouseLeft)), Is.EqualTo((true, true)));
        hands.NextFrame();
        Assert.That((hands.IsHeld(Key.MouseLeft), hands.IsTyped(Key.MouseLeft)), Is.EqualTo((false, false)));
    }
}
