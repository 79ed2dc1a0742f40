namespace Vantor.Samples;

/// <summary>The scenes that "./play --scene NAME" shows. They need no servers.</summary>
internal static class DeveloperScenes
{
    /// <summary>Returns the method that builds the requested scene; null if it is one of the game's own scenes.</summary>
    public static Action? Find(Options options) => options.Scene switch
    {
        EffectTour.Scene or EffectTour.Buildings or EffectTour.Heroes => () => _ = new EffectTour(options.Scene),
        SkinTour.Scene => () => _ = new SkinTour(options.Skins),
        Gallery.Scene => Gallery.Build,
        AttackTour.Scene => AttackTour.Build,
        BaseTour.Scene => BaseTour.Build,
        GroundTour.Scene => GroundTour.Build,
        StoryTour.Scene => StoryTour.Build,
        RangeTour.Scene => RangeTour.Build,
        FogTour.Scene => FogTour.Build,
        FogTour.Scales => FogTour.BuildScales,
        DungeonScene.Scene => DungeonScene.Build,
        BevScene.Scene => BevScene.Build,
        BevScene.Units => BevScene.BuildUnits,
        TrialScenes.Hull => TrialScenes.BuildHull,
        TrialScenes.Instancing => TrialScenes.BuildInstancing,
        TrialScenes.Glass => TrialScenes.BuildGlass,
        TrialScenes.Fingers => TrialScenes.BuildFingers,
        TrialScenes.Paths => TrialScenes.BuildPaths,
        _ => null,
    };
}
