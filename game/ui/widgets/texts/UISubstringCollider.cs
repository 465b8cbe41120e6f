namespace Game.UI.Widgets.Texts;

/// <summary>Lies over one word of a text, so that it can be clicked.</summary>
public sealed class UISubstringCollider : SceneComponent
{
    /// <summary>Units around the word that count, too.</summary>
    public Vector2 colliderMargin = new(8, 6);

    /// <summary>It stands below the label.</summary>
    public Widget targetCollider = null!;
    public UILabel targetLabel = null!;

    /// <returns>False: the text lacks the word, or breaks it over two lines. Then nothing can be clicked.</returns>
    public bool SetCollider(string targetWord)
    {
        targetCollider.sceneObject.active = false;
        var start = targetWord.Length > 0 ? targetLabel.text?.IndexOf(targetWord, StringComparison.Ordinal) ?? -1 : -1;
        var word = start < 0 ? [] : targetLabel.PrintedBoxes().FindAll(letter => letter.character >= start && letter.character < start + targetWord.Length);
        if (word.Count == 0 || word[0].topLeft.Y != word[^1].topLeft.Y)
            return false;

        var (from, to) = (word[0].topLeft, word[^1].bottomRight);
        targetCollider.sceneObject.active = true;
        targetCollider.transform.localPosition = new((from + to) / 2, 0);
        (targetCollider.width, targetCollider.height) = ((int)(to.X - from.X + colliderMargin.X), (int)(from.Y - to.Y + colliderMargin.Y));
        return true;
    }
}
