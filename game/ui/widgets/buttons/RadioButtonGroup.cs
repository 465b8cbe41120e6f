namespace Game.UI.Widgets.Buttons;

/// <summary>One of its buttons is chosen.</summary>
public sealed class RadioButtonGroup : SceneComponent
{
    public List<RadioButton> cachedRadioButtons = [];

    /// <summary>None before somebody chooses.</summary>
    [Runtime] public int? currentID { get; private set; }

    /// <summary>The player has chosen.</summary>
    [Runtime] public Action<int>? OnChangedCallback { get; set; }

    /// <summary>Of two with one number, the second goes.</summary>
    protected override void Created()
    {
        var seen = new HashSet<int>();
        foreach (var twin in cachedRadioButtons.FindAll(button => !seen.Add(button.id)))
        {
            cachedRadioButtons.Remove(twin);
            twin.sceneObject.Destroy();
        }
    }

    /// <summary>A number that no button has leaves all of them free.</summary>
    public void SetCurrent(int id)
    {
        currentID = id;
        cachedRadioButtons.ForEach(button => button.isChecked = button.id == id);
    }

    public void Select(int id)
    {
        SetCurrent(id);
        OnChangedCallback?.Invoke(id);
    }
}
