namespace Engine;

/// <summary>Turns the touches of any object into event lists.</summary>
public sealed class TouchEvents : SceneComponent
{
    public EventList onClick = new(), onDoubleClick = new(), onPress = new(), onRelease = new(), onDragStart = new(),
        onDrag = new(), onDragEnd = new(), onSelected = new(), onDeselected = new();
}
