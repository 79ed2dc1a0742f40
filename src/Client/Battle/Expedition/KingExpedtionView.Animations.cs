using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Tools;

namespace Vantor.Game.Map;

/// <content>The part for the animations: the player's flag replaces a beaten enemy, and islands sink and rise when the next chapter begins.</content>
public sealed partial class KingExpedtionView
{
    private const int _appearSound = 526;

    /// <summary>Seconds between two islands when they appear or sink. A single island takes <see cref="_sinkSeconds"/> seconds to sink.</summary>
    private const float _islandDelay = 0.06f;
    private const float _sinkSeconds = 0.5f;

    /// <summary>Stores <see cref="AreIslandsAboveWater"/>.</summary>
    private bool onclike = true;

    /// <summary>Whether the islands are above the water. A developer can let them sink with a key.</summary>
    private bool AreIslandsAboveWater
    {
        get => onclike;
        set => onclike = value;
    }

    /// <summary>Replaces the enemy on a stage's island with the player's flag, after a moment.</summary>
    /// <param name="enemyPart">Name of the model's part with the enemy's buildings.</param>
    /// <param name="flagPart">Name of the model's part with the player's flag.</param>
    private static IEnumerator ReplaceEnemy(Transform island, string enemyPart, string flagPart, float size)
    {
        const int flagSound = 378;
        const float delaySeconds = 1.3f;
        yield return Wait.Seconds(delaySeconds);
        island.Find(enemyPart)!.Owner.SetActive(false);
        island.Find("Leader")!.Owner.SetActive(false); // the enemy's hero
        island.Find(flagPart)!.Owner.SetActive(true);
        island.LocalScale = new Vector3(0.6f * size);
        island.TweenScale(size, 0.4f).SetEase(Ease.OutBack);
        SoundController.singleton.PlaySound(flagSound, island.Owner);
    }

    /// <summary>Shows the last victory in a chapter, and then the next chapter. "Censorship" in the name means a chapter.</summary>
    private void CreateCensorship(ChapterInfo finished, ChapterInfo next)
    {
        LoadCheckpoint(finished, showsVictory: true); // builds the map of the finished chapter
        StartRoutine(SinkIslands(next));
    }

    /// <summary>Lets the islands of a chapter sink after its last victory, and builds the next chapter.</summary>
    private IEnumerator SinkIslands(ChapterInfo next)
    {
        const float victorySeconds = 1.9f; // until the player's flag stands on the last island
        const float pauseSeconds = 0.5f;
        yield return Wait.Seconds(victorySeconds);
        while (!CanSinkIslands()) // the panel still celebrates the finished chapter
        {
            yield return null;
        }
        yield return Wait.Seconds(pauseSeconds);
        Send_UIShowCtrl_Msg(isShown: false); // hides the expedition's panel
        Signs = [];
        var map = _map!.Transform;
        var delay = 0f;
        for (var i = 1; i < map.ChildCount; i++) // the first child is the sea
        {
            var isIsland = ContaiCurStageDic(map.Child(i).Owner.Name);
            RemoveCurStageDic(map.Child(i).Owner.Name);
            delay += isIsland ? _islandDelay : 0;
            StartRoutine(SinkPart(map.Child(i), delay, isIsland));
        }
        yield return Wait.Seconds(delay + _sinkSeconds);
        LoadCheckpoint(next, showsVictory: false, isAfterSinking: true);
    }

    private static IEnumerator SinkPart(Transform part, float delay, bool isIsland)
    {
        const int sinkSound = 527;
        const float depth = 14;
        const int yAxis = 1;
        yield return Wait.Seconds(delay);
        part.TweenLocalPosition(yAxis, -depth, _sinkSeconds).SetEase(Ease.InSine);
        if (isIsland)
        {
            SoundController.singleton.PlaySound(sinkSound, part.Owner);
        }
    }

    /// <summary>Lets an island appear, a little later than the previous island.</summary>
    /// <param name="sound">Id of the sound; 0 for none.</param>
    private static IEnumerator LetIslandAppear(Transform island, int index, float size, int sound)
    {
        island.LocalScale = default;
        yield return Wait.Seconds(0.2f + (index * _islandDelay));
        island.TweenScale(size, 0.35f).SetEase(Ease.OutBack);
        if (sound != 0)
        {
            SoundController.singleton.PlaySound(sound, island.Owner);
        }
    }

    /// <summary>Lets the islands sink or rise when a developer presses A or B.</summary>
    private void HandleDeveloperKeys()
    {
        if (_map == null || !VersionManager.IsDebug || !(Input.IsReleased(Key.A) || Input.IsReleased(Key.B)))
        {
            return;
        }
        if (Scene.FindAll<InputField>().Any(static field => field.IsFocused))
        {
            return; // the key belongs to a text that is being typed
        }
        AreIslandsAboveWater = !AreIslandsAboveWater;
        foreach (var (index, name) in curStageDic.Keys.Index())
        {
            var island = _map.Transform.Find(name)!;
            if (AreIslandsAboveWater)
            {
                island.LocalPosition = island.LocalPosition with { Y = 0 };
                StartRoutine(LetIslandAppear(island, index, island.LocalScale.X, _appearSound));
            }
            else
            {
                StartRoutine(SinkPart(island, index * _islandDelay, isIsland: true));
            }
        }
    }
}
