namespace Vantor.Sys.Hero;

/// <summary>How much a hero's values add to the combat power, wherever they come from.</summary>
public static class HeroWorth
{
    public static double Of(double health, double attack, double armor) => (0.5 * attack) + (0.5 * armor) + (0.075f * health);
}
