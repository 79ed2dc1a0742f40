namespace Vantor.Net.Msg;

/// <summary>What an entry of the hero table stands for. 2 is a summoned unit.</summary>
public enum HeroType
{
    HT_ARMY = 1,
    HT_MONSTER = 3,
    HT_SOLIDER = 4,
}
