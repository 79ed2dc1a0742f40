/*
 * Checks small scene components, managers and routines by letting simulated time pass and reading
 * the state that results. xUnit creates a new instance of the class for each test, so each test
 * gets its own BareEngine, which Dispose shuts down afterwards. Components advance only when a
 * test calls RunFrame for one frame or Pass for a span of seconds. Managers reached through
 * GetInstance are called directly, and one routine is stepped by hand with MoveNext.
 */
using Vantor.ABManager;
using Vantor.Battle.Components;
using Vantor.Battle.Services;
using Vantor.Controller.Movie;
using Vantor.Render;
using Vantor.Sys.Building.Data;
using Vantor.Tests.Core;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code for scenes: films, reports about buildings and entities, and components that move or animate objects.</summary>
public sealed class SceneTests : IDisposable
{
    private readonly BareEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Looping_movement_starts_again_at_its_end()
    {
        var loop = new SceneObject("cloud").AddComponent<MoveingLoop>();
        (loop.OffsetDis, loop.FixOffset) = (5, 0.5f); // at x = 10, twice OffsetDis, the object jumps back to 5 + 0.5
        _engine.RunFrame(0.1);
        loop.Transform.LocalPosition = new Vector3(10, 0, 0);
        _engine.RunFrame(0.1);
        Assert.Equal(5.5f, loop.Transform.LocalPosition.X);
    }

    /// <summary>IsSearching means that the clouds are closed. IsSearchOver means that the clouds are opening.</summary>
    [Fact]
    public void Search_clouds_open_only_after_they_have_closed()
    {
        var clouds = new SceneObject("clouds").AddComponent<searchCloud>();
        // The clouds run through closing, closed, opening and open. Both flags are false again
        // once they are open, which is what the last assertion checks.
        clouds.SearchCloudIn(); // closes the clouds, which takes a second
        _engine.Pass(0.5);
        clouds.SearchCloudOut(); // ignored, because the clouds haven't closed yet
        Assert.False(clouds.IsSearchOver);
        // Now 1.5 seconds have passed since closing began, more than the second it takes. That the
        // clouds are still closed shows that the early call was dropped and not kept for later.
        _engine.Pass(1);
        Assert.True(clouds.IsSearching);
        clouds.SearchCloudOut();
        _engine.Pass(1.5);
        Assert.False(clouds.IsSearching || clouds.IsSearchOver);
    }

    [Fact]
    public void Placing_or_cancelling_a_guild_building_refreshes_the_territory()
    {
        var refreshes = 0;
        SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, (_, _) => refreshes++);
        GuildBuildingSceneController.GetInstance().CreateBuildingOver_Callback(new BuildingData());
        GuildBuildingSceneController.GetInstance().CancelCreateBuilding_Callback(new BuildingData());
        // The count is read only after the posted messages have been delivered to the listener.
        // Two callbacks must give two refreshes, so equal messages may not be merged into one.
        SysMessageMgr.GetInstance().DeliverPosted();
        Assert.Equal(2, refreshes);
    }

    [Fact]
    public void New_tween_replaces_one_with_the_same_name()
    {
        var (target, tweens) = (new SceneObject("thing"), ScriptTweener.GetInstance());
        tweens.StartTweenerPostion(target, "walk", new Vector3(10, 0, 0), 1);
        tweens.StartTweenerPostionUI(target, "walk", new Vector3(0, 5, 0), 0.5f);
        // 1.2 seconds is longer than either tween. If the first one were still running beside the
        // second, it would have taken the object to x = 10 by now. The name must also be free
        // again once the tween has ended.
        _engine.Pass(1.2);
        Assert.Equal(new Vector3(0, 5, 0), target.Transform.Position);
        Assert.False(tweens.ContainTweemerDic("walk"));
    }

    [Fact]
    public void Animations_show_effects_by_number_and_effects_expire()
    {
        var figure = new SceneObject("figure").AddComponent<AniFxPlayEvent>();
        var (first, second) = (new SceneObject("first"), new SceneObject("second"));
        figure.VfxGO = [first, second];
        // Effects are numbered from 1, so number 2 is the second entry of VfxGO. Both are switched
        // off first, so that the active one can only come from PlayList.
        figure.DisableList(1);
        figure.DisableList(2);
        figure.PlayList(2);
        figure.PlayList(3); // ignored, because there are only two effects
        Assert.Equal((false, true), (first.ActiveSelf, second.ActiveSelf));

        second.AddComponent<HMFxDistory>().stayTime = 1;
        _engine.Pass(0.8);
        // The comparison has to use the == operator of SceneObject, which treats a destroyed
        // object as null. The variable itself still holds a reference, so Assert.Null would fail
        // after the destruction. The checks at 0.8 and 1.2 seconds lie on either side of the
        // stayTime of 1.
        Assert.False(second == null);
        _engine.Pass(0.4);
        Assert.True(second == null); // destroyed after one second
        figure.PlayList(2); // ignores the destroyed effect
    }

    [Fact]
    public void Identical_objects_are_animated_differently()
    {
        // ToList creates all eight objects at once. Without it, the query would run only when it
        // is read, after the frame in which the values are drawn.
        var animators = Enumerable.Range(0, 8).Select(static _ =>
        {
            var animator = new SceneObject("tree").AddComponent<Animator>();
            animator.Controller = AnimatorFile.Read("""{ "parameters": { "_random": 0.0 }, "states": { "Idle": {} } }""");
            animator.AddComponent<RandomAnimat>();
            return animator;
        }).ToList();
        _engine.Pass(0.1); // each object gets a random value for its animator
        // Single values may coincide by chance, so the test only fails if all eight are equal.
        Assert.True(animators.ConvertAll(static animator => animator.GetFloat("_random")).Distinct().Count() > 1);
    }

    [Fact]
    public void Filter_reports_added_and_removed_entities()
    {
        var world = new EntityWorld();
        var reports = new List<(string, Entity)>();
        // The listener needs no variable, because the filter calls it from then on. It is set up
        // before the first entity exists, so no addition can be missed.
        _ = new FilterListnerBase(world.Filter<EntityFilter<Comp_BuffList>>()) { On_AddEntity = entity => reports.Add(("in", entity)), On_RemoveEntity = entity => reports.Add(("out", entity)) };
        world.NewEntity().Add<Comp_Subjection>(); // not reported, because it has no Comp_BuffList
        var unit = world.NewEntity();
        unit.Add<Comp_BuffList>();
        // Destroying the entity must be reported as a removal, although its component is never
        // removed by itself.
        unit.Destroy();
        Assert.Equal([("in", unit), ("out", unit)], reports);
    }

    [Fact]
    public void Downloaded_film_replaces_the_old_file_completely()
    {
        var path = Path.Combine(Folders.Data, "film");
        MovieController.GetInstance().SaveDownLoadedFile(path, [1, 2, 3]);
        // The second content is shorter on purpose. Writing over the old file without cutting it
        // off would leave 4, 2, 3.
        MovieController.GetInstance().SaveDownLoadedFile(path, [4]);
        Assert.Equal([4], File.ReadAllBytes(path));
    }

    /// <summary>The game can't show films yet, and waits for two frames instead.</summary>
    [Fact]
    public void Film_is_over_after_two_frames()
    {
        var film = MovieController.GetInstance().PlayMovice(new AssetInfo("films", "intro"));
        // Each MoveNext stands for one frame. It returns true while the routine is still waiting,
        // so two waits give true twice, and the third call ends it.
        Assert.Equal((true, true, false), (film.MoveNext(), film.MoveNext(), film.MoveNext()));
    }
}
