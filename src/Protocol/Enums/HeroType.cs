namespace Vantor.Net.Msg;

/// <summary>Types of entries in the hero table. Type 2, which has no name here, is a summoned unit.</summary>
public enum HeroType
{
    HT_ARMY = 1,
    HT_MONSTER = 3,
    HT_SOLIDER = 4,
}
