using System.Numerics;

namespace Engine;

/// <summary>
/// Many people click twice where once is enough. The second click is for what the first one met: when that says something else by now, as "Take off" after
/// "Wear it", or when another thing has come there, nobody has meant it. Steps, arrows and the same button of the next row are as quick as the finger.
/// </summary>
sealed class LastClick
{
    /// <summary>Seconds between the presses of a double click, at most.</summary>
    public const double Pause = 0.35;

    Vector2 _place;
    double _time = double.MinValue;
    string _face = "";

    /// <summary>Whether a press there, at that moment of <see cref="Clock.realTime"/>, was meant for what lies there now, if anything does.</summary>
    public bool Allows(SceneObject? thing, Vector2 place, double time) =>
        time - _time >= Pause || TouchTeller.IsDrag(place - _place) || thing != null && FaceOf(thing) == _face;

    /// <summary>To be called before the click does anything.</summary>
    public void Note(SceneObject thing, Vector2 place, double time) => (_place, _time, _face) = (place, time, FaceOf(thing));

    /// <summary>What a player reads and sees on it, but for numbers, which may count on. Its own picture only frames that; something bare is known by its name. A switch is on or off.</summary>
    static string FaceOf(SceneObject thing)
    {
        var face = string.Concat(thing.AllBelow<Widget>().Where(part => part.sceneObject != thing && part.alpha > 0).Select(part => part switch
        {
            TextWidget text => string.Concat((text.text ?? "").Where(char.IsLetter)),
            UISprite picture => picture.spriteName,
            _ => "",
        }));
        return $"{(face.Length > 0 ? face : thing.name)} {thing.Get<UIToggle>()?.value}";
    }
}
