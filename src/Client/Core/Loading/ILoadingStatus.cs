using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>A step of loading, run by <see cref="LoadingController"/>.</summary>
public interface ILoadingStatus
{
    /// <summary>Returns how many tasks of this step run at the same time.</summary>
    int GetLoadTaskCount() => 1;

    /// <summary>
    /// Runs one task of the step. Called again when the step sets its status to <see cref="LoadingStatus2.Loading_Break"/>, and when loading restarts
    /// after <see cref="StopLoad"/>.
    /// </summary>
    IEnumerator DoLoad();

    /// <summary>Returns how far this step is. <see cref="GetStatus"/> returns which step it is.</summary>
    LoadingStatus2 GetLoadingStatus();

    /// <summary>
    /// Called when the step has finished or is interrupted; its tasks have already been stopped. The step must ignore all
    /// events until it starts again.
    /// </summary>
    void StopLoad()
    {
    }

    /// <summary>Whether the step waits for a server. If that takes long, the player is told so.</summary>
    bool AsksServer => false;

    /// <summary>Returns a text to show with the progress; empty for none.</summary>
    string GetStatusMessage(LoadingStatus2 status) => "";

    /// <summary>Returns the progress of this step in percent; always 100 for steps that don't measure it.</summary>
    int GetLoadingRat() => 100;

    /// <summary>Returns which step this is.</summary>
    LoadingStatus GetStatus();
}
