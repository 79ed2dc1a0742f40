namespace Vantor.Controller.Loading;

/// <summary>A step, and its weight in the whole of loading.</summary>
public sealed record LoadingInfo(ILoadingStatus aLoading, int Rat);
