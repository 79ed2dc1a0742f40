namespace Vantor.Samples;

/// <summary>The scenes that "./play --scene NAME" shows. They need no servers.</summary>
internal static class DeveloperScenes
{
    /// <summary>Returns the method that builds the requested scene; null if there is none of this name.</summary>
    public static Action? Find(Options options) => options.Scene switch
    {
        ModelScene.Effects or ModelScene.Buildings or ModelScene.Heroes => () => _ = new ModelScene(options.Scene),
        SkinScene.Scene => () => _ = new SkinScene(options.Skins),
        Gallery.Scene => Gallery.Build,
        AttackScene.Scene => AttackScene.Build,
        FullIslandScene.Scene => FullIslandScene.Build,
        GroundScene.Scene => GroundScene.Build,
        StoryScene.Scene => StoryScene.Build,
        ShootingRangeScene.Scene => ShootingRangeScene.Build,
        FogScene.Scene => FogScene.Build,
        DistantIslandScene.Scene => DistantIslandScene.Build,
        DungeonScene.Scene => DungeonScene.Build,
        BehaviourScene.Heroes => BehaviourScene.BuildHeroes,
        BehaviourScene.Units => BehaviourScene.BuildUnits,
        TrialScenes.Hull => TrialScenes.BuildHull,
        TrialScenes.Instancing => TrialScenes.BuildInstancing,
        TrialScenes.Glass => TrialScenes.BuildGlass,
        TrialScenes.Touches => TrialScenes.BuildTouches,
        TrialScenes.Paths => TrialScenes.BuildPaths,
        _ => null,
    };
}
