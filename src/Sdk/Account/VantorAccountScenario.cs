namespace Vantor.SDK;

/// <summary>What a passport account is asked for. The sign-in words itself accordingly.</summary>
internal enum VantorAccountScenario
{
    Binding,
    Login,
}
