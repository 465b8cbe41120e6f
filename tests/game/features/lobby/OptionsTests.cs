using Game.Features.Lobby.Options;
using Game.Tests.UI;

namespace Game.Tests.Features;

public sealed class OptionsTests
{
    /// <summary>One after the other is changed, and all of them are looked at again: nothing else may have moved.</summary>
    [Test]
    public void EachSettingIsKeptForItself()
    {
        using var screens = new TestScreens();
        var expected = Look();
        foreach (var name in expected.Keys.ToArray())
        {
            Look(name);
            expected[name] = expected[name] is bool isOn ? !isOn : 0.3f;
            Assert.That(Look(), Is.EqualTo(expected), name);
        }

        // Opens both pages with settings anew. One setting stands on both.
        Dictionary<string, object> Look(string? changed = null)
        {
            Dictionary<string, object> seen = [];
            foreach (var page in new Action<UIKorvaneOptionPopup>[] { popup => popup.OnGameTab(), popup => popup.OnInGameTab() })
            {
                UIPopupUtil.ShowPopup("KorvaneOptionPopup", new());
                screens.Settle();
                var popup = (UIKorvaneOptionPopup)screens.popups.CurPopup!;
                page(popup);
                screens.Step(frames: 3);
                foreach (var slider in popup.sceneObject.AllBelow<UISlider>())
                {
                    if (seen.TryAdd(slider.sceneObject.name, slider.value) && slider.sceneObject.name == changed)
                        slider.value = 0.3f;
                }
                foreach (var toggle in popup.sceneObject.AllBelow<UIToggle>())
                {
                    // Here is no window that could fill the screen.
                    var name = toggle.sceneObject.name.TrimStart('_');
                    if (name != "fullScreenToggle" && seen.TryAdd(name, toggle.value) && name == changed)
                        toggle.value = !toggle.value;
                }
                screens.popups.CloseAllPopup();
                screens.Settle();
            }
            return seen;
        }
    }
}
