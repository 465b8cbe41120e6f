namespace Velmora;

/// <summary>Marks something that the player waits for.</summary>
public interface IResponse;
