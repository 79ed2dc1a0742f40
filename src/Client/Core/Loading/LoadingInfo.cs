namespace Vantor.Controller.Loading;

/// <summary>A loading step and its weight in the overall progress.</summary>
public sealed record LoadingInfo(ILoadingStatus aLoading, int Rat);
