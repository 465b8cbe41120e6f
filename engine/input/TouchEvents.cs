namespace Engine;

/// <summary>Turns the touches of any object into event lists.</summary>
public sealed class TouchEvents : SceneComponent
{
    public EventList onClick = new(), onDoubleClick = new(), onPress = new(), onRelease = new(), onDragStart = new(),
        onDrag = new(), onDragEnd = new(), onSelected = new(), onDeselected = new();

    void OnClick() => onClick.Run();
    void OnDoubleClick() => onDoubleClick.Run();
    void OnPress(bool isPressed) => (isPressed ? onPress : onRelease).Run();
    void OnDragStart() => onDragStart.Run();
    void OnDrag() => onDrag.Run();
    void OnDragEnd() => onDragEnd.Run();
    void OnSelected(bool isSelected) => (isSelected ? onSelected : onDeselected).Run();
}
