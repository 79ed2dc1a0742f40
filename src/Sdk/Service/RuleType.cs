namespace Vantor.SDK;

/// <summary>The lists of servers that the app configuration may set.</summary>
public enum RuleType
{
    UMS,
    APIGATEWAY,
}
