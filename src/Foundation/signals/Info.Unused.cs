/*
 * Each record extends the one with a value fewer, so a handler can read just the leading values.
 */
namespace kwb;

/// <summary>Several values as one notification argument.</summary>
public record Info<T0>(T0 arg0);

public record Info<T0, T1>(T0 arg0, T1 arg1) : Info<T0>(arg0);

public record Info<T0, T1, T2>(T0 arg0, T1 arg1, T2 arg2) : Info<T0, T1>(arg0, arg1);

public record Info<T0, T1, T2, T3>(T0 arg0, T1 arg1, T2 arg2, T3 arg3) : Info<T0, T1, T2>(arg0, arg1, arg2);
