namespace Velmora.SceneManagement;

/// <summary>What a screen keeps until the player returns to it.</summary>
public interface IBackup;

/// <summary>Remembers its state in the history of scenes.</summary>
public interface IBackupable
{
    IBackup? Backup();

    void Restore(IBackup? backup);
}
