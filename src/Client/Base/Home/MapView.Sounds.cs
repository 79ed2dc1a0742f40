using System.Collections;
using Vantor.Controller.Sound;

namespace Vantor.Game.Map;

/// <content>The part with the sound of a building that was put down. At present, all kinds of buildings have the same sound.</content>
public sealed partial class MapView
{
    /// <summary>The delayed sound of <see cref="LoadingAudio"/>; null before the first one.</summary>
    private Routine? _delayedSound;

    /// <summary>Plays the sound of a building that was put down, after a short delay in which <see cref="SetPlayAudio"/> can cancel it.</summary>
    public void LoadingAudio(int buildingID)
    {
        _delayedSound = StartRoutine(Play());

        IEnumerator Play()
        {
            yield return Wait.FixedStep;
            SoundController.singleton.PlaceBuilding(buildingID);
        }
    }

    /// <summary>Cancels the delayed sound of <see cref="LoadingAudio"/> if the argument is false.</summary>
    public void SetPlayAudio(bool isHeard)
    {
        if (!isHeard)
        {
            _delayedSound?.Stop();
        }
    }
}
