namespace Vantor.SDK;

/// <summary>Purpose of a sign-in with a passport account (an account of the publisher), which determines the texts on its page.</summary>
internal enum VantorAccountScenario
{
    /// <summary>The player links the passport account to their current account.</summary>
    Binding,
    Login,
}
