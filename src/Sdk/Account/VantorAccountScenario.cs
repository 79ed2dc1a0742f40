namespace Vantor.SDK;

/// <summary>Purpose of a sign-in with a passport account (an account of the publisher), which determines the texts on its page.</summary>
internal enum VantorAccountScenario
{
    Binding,
    Login,
}
