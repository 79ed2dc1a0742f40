namespace Vantor.Controller.Loading;

/// <summary>The state of a loading step. The steps themselves are in <see cref="LoadingStatus"/>.</summary>
public enum LoadingStatus2
{
    Loading_Begin = 0,
    Loading_Working = 1,
    Loading_Over = 2,

    /// <summary>The step has failed, and begins again after a pause.</summary>
    Loading_Retry = 3,

    /// <summary>The step has failed and told the player, or <see cref="ILoadingStatus.StopLoad"/> has ended it.</summary>
    Loading_Error = 4,

    /// <summary>The step has finished some of its tasks, and <see cref="ILoadingStatus.DoLoad"/> must be called for the next ones.</summary>
    Loading_Break = 5,
}
