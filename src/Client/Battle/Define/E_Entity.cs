namespace Vantor.Battle.Define;

/// <summary>The kinds of entities in a battle.</summary>
public enum E_Entity
{
    eNull,
    Hero,
    /// <summary>A building on an island.</summary>
    Build,
    /// <summary>A player's island.</summary>
    Home,
    /// <summary>The main camera, which remains after the battle.</summary>
    Static,
    /// <summary>An effect or a projectile.</summary>
    Actor,
    /// <summary>The ground below a building.</summary>
    Plot,
    /// <summary>Actions that begin in the next tick.</summary>
    Event,
    /// <summary>A behaviour that is being played.</summary>
    BevAgent,
    Soldier,
    /// <summary>A unit that a skill has brought.</summary>
    Summon,
    UIElement,
    /// <summary>The field itself, and what belongs to the whole battle.</summary>
    Mgr,
}
