namespace Vantor.Sys;

/// <summary>A system of the game: registered once by <see cref="SysMgr"/>, cleared whenever the player leaves.</summary>
public interface ISubSys
{
    /// <summary>Register handlers of network messages, and what else is needed once.</summary>
    void RegisterMessageCallback();

    /// <summary>Drop all that belongs to the player.</summary>
    void Clear();
}
