namespace Vantor.Sys;

/// <summary>A system of the game: registered once, cleared whenever the game loads again.</summary>
public interface ISubSys
{
    /// <summary>Registers message handlers, and does other work that is needed only once.</summary>
    void RegisterMessageCallback();

    /// <summary>Discards all data that belongs to the player.</summary>
    void Clear();
}
