namespace Vantor.SDK;

/// <summary>The lists of servers that the app configuration may set.</summary>
internal enum RuleType
{
    UMS,
    APIGATEWAY,
}
