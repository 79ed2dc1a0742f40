namespace Vantor.Tests.WorldMap;

/// <summary>Tests which models show a player's island on the world map.</summary>
public sealed class HomeLookTests
{
    /// <param name="land">Id of the model of the land.</param>
    /// <param name="core">Id of the model of the core, the building in the middle.</param>
    [Theory]
    [InlineData(-1, 1029, 1032)] // the core's level isn't known
    [InlineData(2, 1029, 1032)]
    [InlineData(3, 1029, 1033)]
    [InlineData(9, 1029, 1034)]
    [InlineData(10, 1030, 1035)]
    [InlineData(14, 1031, 1036)]
    [InlineData(18, 1031, 1037)]
    public void Island_models_depend_on_the_core_level(int coreLevel, int land, int core) =>
        Assert.Equal((land, core), HomeView.GetModels(coreLevel, look: null));
}
