namespace Vantor.Battle.Define;

/// <summary>Converts the speeds of a battle to factors.</summary>
public static class GameSpeedExtension
{
    /// <summary>Returns the factor by which time is multiplied.</summary>
    public static float GetSpeed(this GameSpeed speed) => speed switch
    {
        GameSpeed._0X => 0,
        GameSpeed._Dot5X => 0.5f,
        GameSpeed._2X => 2,
        GameSpeed._4X => 4,
        GameSpeed._8X => 8,
        GameSpeed._10X => 10,
        GameSpeed._20X => 20,
        GameSpeed._30X => 30,
        GameSpeed._50X => 50,
        _ => 1,
    };
}
