namespace TessaSort.App;

public delegate void ABCohortEventDelegate(string experimentName, string bucketName);

public delegate void ABActivationEventDelgate(string eventCode);

/// <summary>Where features say which test their player takes part in, for whoever reports it.</summary>
public static class FirebaseABAnalytics
{
    public static event ABCohortEventDelegate? ABCohortEventListener;

    public static event ABActivationEventDelgate? ActivationEventListener;

    public static void LogABCohort(string experimentName, string bucketName) =>
        ABCohortEventListener.Tell(listener => listener(experimentName, bucketName));

    public static void LogActivation(string eventCode) => ActivationEventListener.Tell(listener => listener(eventCode));
}
