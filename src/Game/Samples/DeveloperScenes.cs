namespace Vantor.Samples;

/// <summary>The scenes that "./play --scene NAME" shows. They need no servers.</summary>
internal static class DeveloperScenes
{
    /// <summary>Returns the method that builds the requested scene; null if there is none of this name.</summary>
    public static Action? Find(Options options) => options.Scene switch
    {
        ModelScene.Effects or ModelScene.Buildings or ModelScene.Heroes => () => _ = new ModelScene(options.Scene),
        SkinScene.SceneName => () => _ = new SkinScene(options.Skins),
        Gallery.SceneName => Gallery.Build,
        AttackScene.SceneName => AttackScene.Build,
        FullIslandScene.SceneName => FullIslandScene.Build,
        GroundScene.SceneName => GroundScene.Build,
        StoryScene.SceneName => StoryScene.Build,
        ShootingRangeScene.SceneName => ShootingRangeScene.Build,
        FogScene.SceneName => FogScene.Build,
        DistantIslandScene.SceneName => DistantIslandScene.Build,
        DungeonScene.SceneName => DungeonScene.Build,
        BehaviourScene.Heroes => BehaviourScene.BuildHeroBehaviourEditor,
        BehaviourScene.Units => BehaviourScene.BuildUnitBehaviourViewer,
        TrialScenes.Hull => TrialScenes.BuildHull,
        TrialScenes.Instancing => TrialScenes.BuildInstancing,
        TrialScenes.Glass => TrialScenes.BuildGlass,
        TrialScenes.Fingers => TrialScenes.BuildFingers,
        TrialScenes.Paths => TrialScenes.BuildPaths,
        _ => null,
    };
}
