namespace Vantor.Sys;

/// <summary>Called about once a second, with the seconds since its last call.</summary>
public delegate void OnTimer(float elapsed);
