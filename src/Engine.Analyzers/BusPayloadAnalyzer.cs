using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Vantor.Engine.Analyzers;

/// <summary>
/// Checks the payloads of bus messages. Each kind of message declares its payload with an attribute such as [Carries(typeof(Mail))]. Kinds without the
/// attribute carry nothing.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BusPayloadAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor _rule = new(
        "BUS001",
        "The payload of a bus message has the wrong type",
        "{0} carries {1}, not {2}",
        "Bus",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [_rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Check, OperationKind.Invocation);
    }

    private static void Check(OperationAnalysisContext context)
    {
        var call = (IInvocationOperation)context.Operation;
        var kind = call.Arguments.Select(argument => argument.Value).OfType<IFieldReferenceOperation>()
            .FirstOrDefault(value => value.Field.ContainingType is { Name: "SysMessageTypes" })?.Field;
        if (kind == null)
        {
            return;
        }
        var declaredPayloads = kind.GetAttributes().Where(attribute => attribute.AttributeClass?.Name == "CarriesAttribute").Select(DeclaredPayload.Read).ToArray();
        if (declaredPayloads.Length == 0)
        {
            declaredPayloads = [new(payload: null, when: null, mayBeNull: false)];
        }
        if (call.TargetMethod.TypeArguments.FirstOrDefault() is { } expected)
        {
            // A handler: Hear<Mail>(kind, ...).
            if (!Array.TrueForAll(declaredPayloads, declared => declared.CanBeExpectedAs(expected)))
            {
                Report(call, expected.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat));
            }
        }
        else if (call.Arguments.FirstOrDefault(argument => argument.Parameter?.Type.SpecialType == SpecialType.System_Object) is { } payload)
        {
            // A sender: Post(kind, result, payload). The result is the number that comes with the payload.
            var result = call.Arguments.FirstOrDefault(argument => argument.Parameter?.Type.SpecialType == SpecialType.System_Int32)?.Value.ConstantValue;
            foreach (var sent in FindPayloads(payload.Value))
            {
                var isMissing = sent.ConstantValue is { HasValue: true, Value: null };
                if (isMissing ? !CanBeSentWithoutPayload(declaredPayloads, result) : !Array.Exists(declaredPayloads, declared => declared.CanBeSentAs(sent, result)))
                {
                    Report(sent.IsImplicit ? call : sent, isMissing ? "nothing" : sent.Type?.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat) ?? "this");
                }
            }
        }

        void Report(IOperation operation, string found) => context.ReportDiagnostic(Diagnostic.Create(
            _rule, operation.Syntax.GetLocation(), kind.Name, string.Join(" or ", declaredPayloads.Select(declared => declared.Name)), found));
    }

    /// <summary>Returns the payload before its conversion to object. For a conditional expression, returns both possible payloads.</summary>
    private static IEnumerable<IOperation> FindPayloads(IOperation value) => value switch
    {
        IConversionOperation { IsImplicit: true } conversion => FindPayloads(conversion.Operand),
        IConditionalOperation { WhenFalse: { } other, Type.SpecialType: SpecialType.System_Object } choice => FindPayloads(choice.WhenTrue).Concat(FindPayloads(other)),
        _ => [value],
    };

    private static bool CanBeSentWithoutPayload(DeclaredPayload[] declaredPayloads, Optional<object?>? result)
    {
        var isPayloadOptional = Array.Exists(declaredPayloads, static declared => declared.Payload == null || declared.MayBeNull);
        var hasPayloadForResult = Array.Exists(declaredPayloads, declared => declared.When == null || declared.When.Equals(result?.Value));
        return isPayloadOptional || !hasPayloadForResult;
    }

    /// <summary>A payload that a kind of message declares with an attribute.</summary>
    private sealed class DeclaredPayload(ITypeSymbol? payload, object? when, bool mayBeNull)
    {
        public ITypeSymbol? Payload => payload;

        /// <summary>The result with which the message has this payload; null for every result.</summary>
        public object? When => when;

        public bool MayBeNull => mayBeNull;

        public string Name => Payload == null ? "nothing" : Payload.Name + (MayBeNull ? "?" : "");

        public static DeclaredPayload Read(AttributeData attribute) => new(
            attribute.ConstructorArguments.FirstOrDefault().Value as ITypeSymbol,
            GetNamedArgument(attribute, "When"),
            GetNamedArgument(attribute, "MayBeNull") is true);

        /// <summary>
        /// Whether a handler may expect this type. It can be a base type of the payload, but it must be nullable if the payload
        /// can be null.
        /// </summary>
        public bool CanBeExpectedAs(ITypeSymbol type)
        {
            var bare = WithoutNullability(type, out var mayBeNull);
            return Payload != null && (mayBeNull || !MayBeNull) && IsOrDerivesFrom(Payload, bare);
        }

        /// <summary>Whether the declaration allows this payload with this result. A result that isn't a constant is always allowed.</summary>
        public bool CanBeSentAs(IOperation sent, Optional<object?>? result)
        {
            if (Payload == null || sent.Type == null || (When != null && result is { HasValue: true } known && !When.Equals(known.Value)))
            {
                return false;
            }
            var bare = WithoutNullability(sent.Type, out var mayBeNull);
            mayBeNull |= !sent.Type.IsValueType && sent.SemanticModel?.GetTypeInfo(sent.Syntax).Nullability.FlowState == NullableFlowState.MaybeNull;
            return (MayBeNull || !mayBeNull) && IsOrDerivesFrom(bare, Payload);
        }

        private static object? GetNamedArgument(AttributeData attribute, string name) => attribute.NamedArguments.FirstOrDefault(argument => argument.Key == name).Value.Value;

        private static ITypeSymbol WithoutNullability(ITypeSymbol type, out bool mayBeNull)
        {
            var isNullableValue = type.OriginalDefinition.SpecialType == SpecialType.System_Nullable_T;
            mayBeNull = isNullableValue || type.NullableAnnotation == NullableAnnotation.Annotated;
            return isNullableValue ? ((INamedTypeSymbol)type).TypeArguments[0] : type;
        }

        private static bool IsOrDerivesFrom(ITypeSymbol type, ITypeSymbol wanted)
        {
            // The names of tuple elements don't matter.
            wanted = (wanted as INamedTypeSymbol)?.TupleUnderlyingType ?? wanted;
            for (var level = (type as INamedTypeSymbol)?.TupleUnderlyingType ?? type; level != null; level = level.BaseType)
            {
                if (SymbolEqualityComparer.Default.Equals(level, wanted))
                {
                    return true;
                }
            }
            return type.AllInterfaces.Contains(wanted, SymbolEqualityComparer.Default);
        }
    }
}
