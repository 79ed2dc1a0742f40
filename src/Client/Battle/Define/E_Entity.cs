namespace Vantor.Battle.Define;

/// <summary>Kinds of things in a battle.</summary>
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
