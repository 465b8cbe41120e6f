namespace Game.Features.Boxers.Creation;

public sealed class CountryListItem : SceneComponent
{
    public delegate void EventDelegate(CountryListItem item);

    EventDelegate? onClick;

    public UISprite _icon = null!;
    public UILabel _label = null!;

    /// <summary>Seen on the chosen country.</summary>
    public SceneObject mark = null!;

    [Runtime] public string countryCode { get; set; } = "";

    public void Set(string countryCode)
    {
        this.countryCode = sceneObject.name = countryCode;
        _label.text = TessalyExtension.GetCountryDisplayName(countryCode);
        _icon.SetFlagImage(countryCode);
    }

    public void SetClick(EventDelegate callback) => onClick = callback;

    public void OnItemClick() => onClick?.Invoke(this);
}
