namespace Vantor.Controller.Loading;

/// <summary>A loading step, and its weight in the overall progress (Rat).</summary>
public sealed record LoadingInfo(ILoadingStatus aLoading, int Rat);
