using Engine;

namespace Desktop;

/// <summary>
/// A lazy evening: whoever plays it presses Enter, as that leads on everywhere, and the back key where it leads nowhere. Each screen and
/// window on the way is kept as a picture and told in a line, with the presses since the last bout and the red marks that show.
/// </summary>
sealed class Evening(Driver driver, string folder, Action box)
{
    /// <summary>Seconds in which somebody sees what has come, and presses without an effect until he tries something else.</summary>
    const float Look = 1.5f;
    const int Tries = 3;

    int _pictures, _presses;

    public void Play(int bouts)
    {
        var (before, same) = ("", 0);
        while (bouts > 0)
        {
            if (GameManager.playing)
            {
                Tell("BELL");
                box();
                (bouts, _presses, before) = (bouts - 1, 0, "");
                continue;
            }

            driver.WaitUntil(() => GameManager.sceneManager is { isDone: true } && !UIWaitResponse.waiting, () => "nothing comes");
            driver.Wait(Look);
            if (GameManager.playing || GameManager.curSceneName.EndsWith("FightMode", StringComparison.Ordinal))
                continue;
            same = Here == before ? same + 1 : 0;
            if (same == 0)
                Tell(before = Here);
            if (same > 2 * Tries)
                throw new DriveFault($"nothing leads on from {Here}");
            driver.Type(same > Tries || UIStorytelling.isPlaying ? Key.Escape : Key.Return);
            _presses++;
        }
    }

    static string Here => string.Join(' ', new[]
    {
        GameManager.sceneManager?.SceneName, UIPopupManager.instance.CurPopup?.sceneObject.name, UIStorytelling.isPlaying ? "story" : null,
    }.OfType<string>());

    void Tell(string what)
    {
        driver.Save(Path.Combine(folder, $"{++_pictures:000}.png"));
        var marks = SceneObject.FindAll<UIUrgentIcon>().Count(mark => mark.transform.Any(sign => sign.sceneObject.isShown));
        Console.WriteLine($"{_pictures:000} {what}: {_presses} presses, {marks} red marks");
    }
}
