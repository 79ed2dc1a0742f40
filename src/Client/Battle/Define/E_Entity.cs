namespace Vantor.Battle.Define;

/// <summary>The kinds of entities in a battle.</summary>
public enum E_Entity
{
    eNull,
    Hero,
    Build,
    Home,
    Static,
    Actor,
    Plot,
    Event,
    BevAgent,
    Soldier,
    Summon,
    UIElement,
    Mgr,
}
