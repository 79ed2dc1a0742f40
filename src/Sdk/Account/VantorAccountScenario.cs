namespace Vantor.SDK;

/// <summary>Purpose of a sign-in with a passport account, which determines the texts on its page.</summary>
internal enum VantorAccountScenario
{
    Binding,
    Login,
}
