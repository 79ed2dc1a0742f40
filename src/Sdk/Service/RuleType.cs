namespace Vantor.SDK;

/// <summary>The lists of servers that the app configuration can contain.</summary>
internal enum RuleType
{
    UMS,
    APIGATEWAY,
}
