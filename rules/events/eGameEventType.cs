namespace Rules.Events;

/// <summary>What an event is. Its name travels, and says which record it is and which page shows it.</summary>
public enum eGameEventType
{
    Invalid,

    /// <summary>A gift for each day.</summary>
    Login,

    /// <summary>A poster.</summary>
    WebImage,

    /// <summary>The notices of the game.</summary>
    NoticeBorad,

    /// <summary>What one does brings tickets.</summary>
    Ticket,

    /// <summary>A page of its own.</summary>
    WebEvent,

    /// <summary>A card of the player that brings something each day. No event lies behind it.</summary>
    WebAttendanceProductLogin,

    /// <summary>What regular guests get: a page behind that of <see cref="Login"/>.</summary>
    LongtermLogin,
}
