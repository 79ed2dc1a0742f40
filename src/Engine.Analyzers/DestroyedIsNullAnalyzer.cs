using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Vantor.Engine.Analyzers;

/// <summary>
/// Reports null tests that don't recognise destroyed engine objects. A destroyed object equals null only for the operators
/// <c>==</c> and <c>!=</c>. Tests such as <c>?.</c> or <c>is null</c> don't call them.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedIsNullAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor _rule = new(
        "ENGINE001",
        "This null test misses destroyed objects",
        "{0} doesn't recognise that a {1} was destroyed. Compare with == null or != null.",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [_rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(
            Check,
            OperationKind.ConditionalAccess,
            OperationKind.Coalesce,
            OperationKind.CoalesceAssignment,
            OperationKind.IsType,
            OperationKind.ConstantPattern,
            OperationKind.RecursivePattern,
            OperationKind.DeclarationPattern,
            OperationKind.TypePattern);
    }

    private static void Check(OperationAnalysisContext context)
    {
        var (tested, test) = context.Operation switch
        {
            IConditionalAccessOperation access => (access.Operation.Type, "?."),
            ICoalesceOperation coalesce => (coalesce.Value.Type, "??"),
            ICoalesceAssignmentOperation assignment => (assignment.Target.Type, "??="),
            IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } } pattern => (pattern.InputType, "is null"),
            IRecursivePatternOperation pattern when IsOnlyNullTest(pattern.InputType, pattern.MatchedType) => (pattern.InputType, "is { }"),
            IDeclarationPatternOperation pattern when IsOnlyNullTest(pattern.InputType, pattern.MatchedType) => (pattern.InputType, "is"),
            ITypePatternOperation pattern when IsOnlyNullTest(pattern.InputType, pattern.MatchedType) => (pattern.InputType, "is"),
            IIsTypeOperation type when IsOnlyNullTest(type.ValueOperand.Type, type.TypeOperand) => (type.ValueOperand.Type, "is"),
            _ => (null, ""),
        };
        if (tested != null && IsEngineObject(tested))
        {
            context.ReportDiagnostic(Diagnostic.Create(_rule, context.Operation.Syntax.GetLocation(), test, tested.Name));
        }
    }

    /// <summary>Whether a type test only tests for null, because the value always has this type.</summary>
    private static bool IsOnlyNullTest(ITypeSymbol? value, ITypeSymbol? wanted)
    {
        for (var type = value; type != null; type = type.BaseType)
        {
            if (SymbolEqualityComparer.Default.Equals(type, wanted))
            {
                return true;
            }
        }
        return false;
    }

    private static bool IsEngineObject(ITypeSymbol type)
    {
        if (type is ITypeParameterSymbol parameter)
        {
            return parameter.ConstraintTypes.Any(IsEngineObject);
        }
        for (ITypeSymbol? level = type; level != null; level = level.BaseType)
        {
            if (level is { Name: "EngineObject", ContainingNamespace: { Name: "Engine", ContainingNamespace.Name: "Vantor" } })
            {
                return true;
            }
        }
        return false;
    }
}
