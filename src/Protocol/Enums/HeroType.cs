namespace Vantor.Net.Msg;

/// <summary>Types of entries in the hero table. Type 2, which has no name here, is a summoned unit.</summary>
public enum HeroType
{
    /// <summary>A hero whom players can have.</summary>
    HT_ARMY = 1,
    HT_MONSTER = 3,
    HT_SOLIDER = 4,
}
