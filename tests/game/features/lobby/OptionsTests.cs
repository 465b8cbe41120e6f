using System.Reflection;
using Engine;
using Game.Features.Lobby.Options;
using Game.Tests.UI;
using Game.Tests.UI.Answers;
using Settings = Game.Core.Options;

namespace Game.Tests.Features;

public sealed class OptionsTests
{
    /// <summary>Music for itself and all else for itself, at once and after the next start.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void HeHearsWhatHeHasSet(bool isMusic)
    {
        using var screens = new TestScreens();
        SoundManager.Init();
        Settings.SetVolume(0.25f, isMusic);
        Assert.That(SoundBank.all.SelectMany(bank => bank.categories).Where(one => one.Value.volume == 0.25f).Select(one => one.Key.Contains("BGM")).Distinct(), Is.EqualTo(new[] { isMusic }));

        Settings.SetVolume(0, isMusic);
        Assert.That((Sounds.musicEnabled, Sounds.muted), Is.EqualTo((!isMusic, !isMusic)));
        (Sounds.musicEnabled, Sounds.muted) = (true, false);
        Settings.Apply();
        Assert.That((Sounds.musicEnabled, Sounds.muted), Is.EqualTo((!isMusic, !isMusic)));

        Settings.SetVolume(1, isMusic);
    }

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

    /// <summary>The best picture is none for a slow machine: it says so, and keeps what it had.</summary>
    [TestCase(true, 1, "OK")]
    [TestCase(false, 0, "")]
    public void ASlowMachineKeepsItsPicture(bool isSlow, int expected, string answers)
    {
        using var screens = new TestScreens();
        var slow = typeof(MemoryManager).GetField("_isLowMemoryDevice", BindingFlags.Static | BindingFlags.NonPublic)!;
        (var before, Settings.quality) = (slow.GetValue(null), 1);
        slow.SetValue(null, isSlow);
        UIPopupUtil.ShowPopup("KorvaneOptionPopup", new());
        screens.Settle();
        var choice = screens.popups.CurPopup!.sceneObject.AllBelow<QualitySelector>()[0];
        choice.listQualities.value = QualitySelector.GetQualityName(0);
        choice.OnChoose();
        screens.Settle();
        slow.SetValue(null, before);

        Assert.That((Settings.quality, QualityLevels.current, choice.listQualities.value), Is.EqualTo((expected, expected, QualitySelector.GetQualityName(expected))));
        var buttons = screens.popups.CurPopup is UICommonPopup message ? message.sceneObject.AllBelow<UICustomButton>().Select(button => button.sceneObject.GetBelow<TextWidget>()?.text) : [];
        Assert.That(string.Join(", ", buttons), Is.EqualTo(answers));
    }

    /// <summary>Another language comes only after a yes, and while all notices are off none of them can be on.</summary>
    [Test]
    public void WhatDidNotChangeShowsAsItIs()
    {
        using var screens = Told.OpenGame();
        PushManager.instance.Init(new() { { PushManager.NOTIFICATION_GROUP_LIST,
            [.. PushManager.GetSortedPushBlockGroupList().Select(group => new NotificationGroupItem { groupID = group.PushBlockGroupID })] } });
        UIPopupUtil.ShowPopup("KorvaneOptionPopup");
        screens.Settle();
        var settings = (UIKorvaneOptionPopup)screens.popups.CurPopup!;
        settings.OnGameTab();
        screens.Step(frames: 3);
        var language = settings.sceneObject.AllBelow<UIKorvaneLanguageChangePopup>()[0];
        language.list.value = UIKorvaneLanguageChangePopup.NameOf(LangId.ko_KR);
        language.OnSelectLanguage();
        screens.Settle();
        screens.popups.CurPopup!.OnCancel();
        screens.Settle();
        Assert.That(language.list.value, Is.EqualTo(UIKorvaneLanguageChangePopup.NameOf(LangId.en_US)));

        for (var page = 0; page < 4 && settings.sceneObject.AllBelow<UIPushNotificationItem>().Count == 0; page++)
        {
            settings.tabPanelActivity.SetTab(page, null);
            screens.Step(frames: 3);
        }
        var notice = settings.sceneObject.AllBelow<UIPushNotificationItem>()[0]._toggle;
        notice.value = true;
        screens.Step(frames: 3);
        Assert.That(notice.value, Is.False);
    }

    /// <summary>The back key closes the terms first, and then the settings.</summary>
    [Test]
    public void WhatLiesOnTopClosesFirst()
    {
        using var screens = Told.OpenGame();
        UIPopupUtil.ShowPopup("KorvaneOptionPopup");
        screens.Settle();
        var settings = (UIKorvaneOptionPopup)screens.popups.CurPopup!;
        for (var page = 0; settings.tabPanelActivity.GetCurTab() is not UIKorvaneSupportTab; page++)
        {
            settings.tabPanelActivity.SetTab(page, null);
            screens.Step(frames: 3);
        }
        var help = (UIKorvaneSupportTab)settings.tabPanelActivity.GetCurTab()!;
        help.OnTerms();
        foreach (var (isReading, isOpen) in new[] { (false, true), (false, false) })
        {
            settings.OnBackButton();
            screens.Settle();
            Assert.That((help is { isGone: false, IsSubPopupOpen: true }, screens.popups.CurPopup != null), Is.EqualTo((isReading, isOpen)));
        }
    }
}
