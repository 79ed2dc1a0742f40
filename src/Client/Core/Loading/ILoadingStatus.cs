using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>A step of loading, run by <see cref="LoadingController"/>.</summary>
public interface ILoadingStatus
{
    /// <summary>How many tasks work on the step side by side.</summary>
    int GetLoadTaskCount() => 1;

    /// <summary>One such task. It can be started again after the step has asked for it, or after <see cref="StopLoad"/>.</summary>
    IEnumerator DoLoad();

    LoadingStatus2 GetLoadingStatus();

    /// <summary>The step is left, finished or not, and its tasks have ended: it hears and does nothing more until it begins anew.</summary>
    void StopLoad()
    {
    }

    /// <summary>A server may take its time. The player is told so if it does.</summary>
    bool AsksServer => false;

    /// <summary>A text to go with the progress.</summary>
    string GetStatusMessage(LoadingStatus2 status) => "";

    /// <summary>How much of the step is done, in per cent.</summary>
    int GetLoadingRat() => 100;

    /// <summary>Which step this is.</summary>
    LoadingStatus GetStatus();
}
