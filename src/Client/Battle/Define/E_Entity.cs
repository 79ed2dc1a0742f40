namespace Vantor.Battle.Define;

/// <summary>The kinds of entities in a battle. Some only carry data or actions.</summary>
public enum E_Entity
{
    /// <summary>Any kind. Only used to search for entities.</summary>
    eNull,
    Hero,
    /// <summary>A building on an island.</summary>
    Build,
    /// <summary>A player's island.</summary>
    Home,
    /// <summary>The main camera, which remains after the battle.</summary>
    Static,
    /// <summary>An effect or a missile.</summary>
    Actor,
    /// <summary>The ground below a building.</summary>
    Plot,
    /// <summary>Carries an action that begins in the next tick.</summary>
    Event,
    /// <summary>A behaviour that is being played: a graph of nodes that shows an attack, a buff or a death.</summary>
    BevAgent,
    Soldier,
    /// <summary>A unit that a skill has brought.</summary>
    Summon,
    /// <summary>Reserved for parts of the interface. No such entity is created at present.</summary>
    UIElement,
    /// <summary>Carries what belongs to the whole battle, such as its field.</summary>
    Mgr,
}
