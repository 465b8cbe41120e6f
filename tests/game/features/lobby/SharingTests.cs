using System.Reflection;
using Engine.Tests;
using Game.Features.Player.Pictures;
using Game.Tests.UI.Answers;

namespace Game.Tests.Features;

/// <summary>The boxer alone, for a picture.</summary>
public sealed class SharingTests
{
    [Test]
    public void AfterTheLastPoseComesTheFirst()
    {
        using var screens = Told.OpenGame();
        UISharing.Show();
        var sharing = SceneObject.FindFirst<UISharing>()!;
        var first = sharing.poseCount.Text;
        sharing.OnClickPreviousPose();
        var last = sharing.poseCount.Text;
        sharing.OnClickNextPose();

        Assert.That((first, last, sharing.poseCount.Text), Is.EqualTo(("1 of 14", "14 of 14", first)));
        sharing.OnClickExit();
    }

    /// <summary>There is no picture without a window. He reads so, and can try again or go.</summary>
    [Test]
    public void WhatWasNotSavedIsNotShown()
    {
        using var screens = Told.OpenGame();
        UISharing.Show();
        var sharing = SceneObject.FindFirst<UISharing>()!;
        sharing.OnClickShare();
        Assert.That(sharing.buttons.Any(button => button.isEnabled), Is.False);
        screens.Step(0.1f, 20);
        Assert.That((sharing.buttons.All(button => button.isEnabled), sharing.taken.active), Is.EqualTo((true, false)));
        Assert.That(SceneObject.FindAll<UIToast>().Find(toast => toast.isPlaying)?.labelText.Text, Is.EqualTo(StringTable.Instance.GetItem("Toast_Picture_NotSaved")));
        Assert.That((sharing.Back(), UIManager.instance.Root?.sceneObject.active), Is.EqualTo((true, true)));
    }

    /// <summary>One that was mistyped leaves him there to try again.</summary>
    [Test]
    public void ShowsAPictureOfTheAlbum()
    {
        using var screens = Told.OpenGame();
        using var folder = new TestFolder();
        var file = Path.Combine(folder.path, "knockout.png");
        File.WriteAllBytes(file, new Texture(3, 2).EncodePng());
        UISharing.Show();
        var sharing = SceneObject.FindFirst<UISharing>()!;
        sharing.OnClickAlbum();
        var album = (UILoadPhotoPopup)screens.popups.CurPopup!;

        foreach (var path in new[] { $"{file}s", file })
        {
            Assert.That(sharing.taken.active, Is.False);
            album.input.value = path;
            album.OnClickLoad();
            Assert.That(() =>
            {
                screens.Step();
                return album.isGone || album.load.isEnabled;
            }, Is.True.After(5000, 1));
        }

        Assert.That((sharing.taken.active, sharing.picture.mainTexture?.width, sharing.savedAs.Text.Contains("knockout.png")), Is.EqualTo((true, 3, true)));
        sharing.OnClickExit();
    }

    /// <summary>Before that nothing lies in its folder.</summary>
    [Test]
    public void APictureOfAMatchCanBeKept()
    {
        using var screens = Told.OpenGame();
        typeof(ScreenShotManager).GetField("scrShotImg", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(ScreenShotManager.instance, new Texture(3, 2));
        UIPopupUtil.ShowPopup(UIPhotoMatchSharePopup.NAME);
        screens.Settle();
        Assert.That((screens.Shows("save"), screens.Shows("folder"), screens.Shows("savedAs")), Is.EqualTo((true, false, false)));

        screens.Click("save");
        Assert.That((screens.Shows("save"), screens.Shows("folder"), screens.Shows("savedAs")), Is.EqualTo((false, true, true)));
        var file = Directory.GetFiles(Device.picturesFolder).Single();
        Assert.That(((UIPhotoMatchSharePopup)screens.popups.CurPopup!).savedAs.Text, Does.Contain(Path.GetFileName(file)));
    }
}
