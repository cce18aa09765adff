/*
 * Starts from a delegate, finds the methods of the given assemblies that it may reach, and
 * translates them into source paths with the help of their portable PDB files. FilesRunBy fills a
 * queue through Hold, which looks into the delegate and what it has captured; UsedBy then reads
 * the instructions of queued methods, and Run and Make queue what they find. FilesOf finally maps
 * the methods to files. The answer is a wide one: a method counts when reached code names it, even
 * if that branch would not run.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Sorvik.Game.Tests;

/// <summary>
/// Follows the calls in the compiled code of some assemblies, to say which source files a function may run. Constants are no calls: the
/// compiler has copied them.
/// </summary>
internal sealed class CodeReach(params Assembly[] assemblies)
{
    /// <summary>
    /// Inherited members are left out because private ones of a base type would be missing anyway;
    /// callers climb the base types themselves. Static members are reached through the instructions
    /// that use them.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Keyed by the signed 16-bit value, in which two-byte operations starting with 0xfe are
    /// negative.
    /// </summary>
    private static readonly Dictionary<short, OpCode> operations = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static operation => operation.Value);

    /// <summary>
    /// The PDB must lie beside its assembly. The keys also mark which modules are followed at all.
    /// </summary>
    private readonly Dictionary<Module, MetadataReader> symbolsOf = assemblies.ToDictionary(static assembly => assembly.ManifestModule,
        static assembly => MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(assembly.Location, "pdb")))
            .GetMetadataReader());

    /// <summary>
    /// Kept between calls, so that a method shared by many functions is decoded once.
    /// </summary>
    private readonly Dictionary<MethodBase, List<MemberInfo>> uses = [];

    /// <summary>Paths below the folder src.</summary>
    public IEnumerable<string> FilesRunBy(Delegate function)
    {
        // Objects are compared by reference: equal but distinct ones are both visited, and
        // circular references come to an end.
        var (seen, held, open) = (new HashSet<MethodBase>(), new HashSet<object>(ReferenceEqualityComparer.Instance), new Queue<MethodBase>());
        Hold(function);
        while (open.TryDequeue(out var method))
        {
            if (!uses.TryGetValue(method, out var used)) uses[method] = used = [.. UsedBy(method)];
            foreach (var member in used)
            {
                // Touching a static field can run the static constructor of its type. Types
                // without one give null, which Run ignores.
                if (member is FieldInfo { IsStatic: true }) Run(member.DeclaringType!.TypeInitializer);
                Run(member as MethodBase);
                // Calls of a base constructor arrive here too, which is harmless because seen
                // methods are not queued again.
                if (member is ConstructorInfo) Make(member.DeclaringType!);
            }
        }
        return seen.SelectMany(FilesOf).Distinct();

        void Run(MethodBase? method)
        {
            // The walk stops at code of other assemblies, such as the platform's.
            if (method == null || !symbolsOf.ContainsKey(method.Module)) return;
            // The same for every type that a generic one is used with.
            method = method.Module.ResolveMethod(method.MetadataToken)!;
            if (seen.Add(method)) open.Enqueue(method);
        }

        // Whoever has an object may call what it overrides.
        void Make(Type type)
        {
            for (var part = type; part != null && symbolsOf.ContainsKey(part.Module); part = part.BaseType)
                foreach (var method in part.GetMethods(Own))
                    if (method.IsVirtual) Run(method);
        }

        // What a function has captured.
        void Hold(object? thing)
        {
            if (thing == null || !held.Add(thing)) return;
            if (thing is Delegate { Method: var method, Target: var target })
            {
                Run(method);
                // The target holds the captured variables, and they may contain further delegates.
                Hold(target);
            }
            else if (thing is Array list)
            {
                // Arrays of numbers cannot lead to code, so their items are not visited one by
                // one.
                if (!list.GetType().GetElementType()!.IsPrimitive)
                    foreach (object? item in list) Hold(item);
            }
            else if (thing.GetType() is var type && (symbolsOf.ContainsKey(type.Module) || type.Namespace == typeof(List<>).Namespace))
            {
                // For a list or another collection of that namespace Make finds nothing to follow,
                // but the fields lead to the stored items.
                Make(type);
                for (var part = type; part != null; part = part.BaseType)
                    foreach (var field in part.GetFields(Own)) Hold(field.GetValue(thing));
            }
        }
    }

    private IEnumerable<string> FilesOf(MethodBase method)
    {
        // The low 24 bits of a token are its row number, and the debug table has the same row for
        // the same method.
        var handle = MetadataTokens.MethodDebugInformationHandle(method.MetadataToken & 0xffffff);
        var symbols = symbolsOf[method.Module];
        // Methods without sequence points, such as those with no body, contribute no file.
        foreach (var point in symbols.GetMethodDebugInformation(handle).GetSequencePoints())
        {
            string path = symbols.GetString(symbols.GetDocument(point.Document).Name).Replace('\\', '/');
            // The path must contain "/src/"; the 5 skips that text, so "/a/src/Engine/B.cs"
            // becomes "Engine/B.cs".
            yield return path[(path.LastIndexOf("/src/", StringComparison.Ordinal) + 5)..];
        }
    }

    private static IEnumerable<MemberInfo> UsedBy(MethodBase method)
    {
        // Abstract methods have no body and therefore use nothing.
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var typeArguments = method.DeclaringType!.GetGenericArguments();
        // Constructors do not support GetGenericArguments, so it is asked of generic methods
        // alone.
        var arguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (int at = 0; at < code.Length;)
        {
            // 0xfe announces a second byte: 0xfe 0x06 is looked up as 0xfe06, other bytes as they
            // are.
            var operation = operations[code[at] == 0xfe ? (short)(0xfe00 | code[at + 1]) : code[at]];
            at += operation.Size;
            // Loading a function pointer has a method operand as well, so a lambda counts where
            // its delegate is made, not where it is called.
            if (operation.OperandType is OperandType.InlineMethod or OperandType.InlineField)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, at), typeArguments, arguments)!;
            // Each operand must be skipped by its exact size, or its bytes would be read as
            // operations. A switch stores a count and then four bytes for each target: three
            // targets take 4 + 12 = 16.
            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
